import { ChevronRight } from 'lucide-react'
import { siteIds } from '~/api/sellers/siteIds'
import { Section } from '~/ui/layout/Section'
import { decimalText } from '~/ui/text/format'
import { Stars } from '~/ui/text/tags/Stars'
import { openGoodsReviewPage, showBuyerRatingSheet } from '../../openers'
import type { SectionProps } from '../SectionProps'

export default function Rating({ goods: { pid, site_id, ext_info } }: SectionProps) {
  const mark = ext_info?.user_mark
  if (mark?.average_star === undefined) return null
  const { average_star: score, max_star, total_user_mark_count: count } = mark
  const readStars = () => showBuyerRatingSheet({ mark })
  const shared = { score, text: decimalText(score) } satisfies Partial<SummaryProps>
  if (site_id === siteIds.rakuten && score)
    return (
      <Summary
        {...shared}
        title="综合评价"
        count={`${count}条买家评价`}
        onClick={() => openGoodsReviewPage({ pid, site_id, source: 'outer' })}
      />
    )
  if (site_id === siteIds.cosme)
    return <Summary {...shared} title="商品评分" text={`${shared.text}星，共5星`} count={`${count}个评分`} onClick={readStars} />
  if (site_id === siteIds.amazon && score && max_star)
    return (
      <Summary
        {...shared}
        title="买家评分"
        text={`${shared.text}星，共${max_star}星`}
        count={`${count}个全球评分`}
        onClick={readStars}
      />
    )
  return null
}

interface SummaryProps {
  title: string
  score: number
  text: string
  count: string
  onClick: () => unknown
}

const Summary = ({ title, score, text, count, onClick }: SummaryProps) => (
  <Section className="">
    <button className="tappable relative flex w-full items-center gap-12 p-15 text-left active:opacity-60" onClick={onClick}>
      <span className="min-w-0 flex-1">
        <b className="font-semibold text-16">{title}</b>
        <span className="mt-8 flex flex-wrap items-center gap-x-8 text-14">
          <Stars score={score} size={16} />
          {text}
          <small className="text-13 text-slate">{count}</small>
        </span>
      </span>
      <ChevronRight className="-mr-4 shrink-0 text-ash" size={18} strokeWidth={1.5} aria-hidden />
    </button>
  </Section>
)
