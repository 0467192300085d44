import { ChevronRight, X } from 'lucide-react'
import { parseHexColor } from '~/api/color'
import type { GoodsRiskNotice } from '~/api/goods/model'
import { openGoodsDetailPage, showVariantSuggestion } from '../../openers'
import type { SectionProps } from '../sections'

const strip = 2

/** What to mind about this goods. When it is sold out and comes in other kinds, those come first. */
export default function Notices({ goods, page }: SectionProps) {
  if (page.suggestsVariants) return <OtherKinds goods={goods} page={page} />
  return page.riskNotices.map((notice) =>
    notice.mode === strip ? (
      <p
        key={notice.msg}
        className="-mx-15 self-stretch px-15 py-5 text-12"
        style={lookOf(notice, 'var(--color-fog)', 'var(--color-slate)')}
      >
        {notice.msg}
      </p>
    ) : (
      <p
        key={notice.msg}
        className="relative self-stretch rounded-12 py-9 pr-42 pl-12 text-12 leading-18 shadow-float"
        style={lookOf(notice, '#fff6c2', 'var(--color-ink)')}
      >
        {notice.msg}
        <button
          className="absolute top-0 right-0 grid size-40 place-items-center"
          aria-label="关闭"
          onClick={() => page.closeNotice(notice.msg)}
        >
          <X size={15} />
        </button>
      </p>
    ),
  )
}

const lookOf = ({ color, bg_color }: GoodsRiskNotice, ground: string, text: string) => ({
  background: parseHexColor(bg_color) ?? ground,
  color: parseHexColor(color) ?? text,
})

function OtherKinds({ goods, page }: SectionProps) {
  const choose = async () => {
    page.forgetSuggestion()
    const { spu_info: spu, no_stock_suggest_pid: suggested } = goods
    const variant = spu && (await showVariantSuggestion({ spu, suggested }))
    if (variant) void openGoodsDetailPage({ pid: variant.pid, site_id: goods.site_id, scene: page.scene })
  }
  return (
    <button
      className="flex min-h-45 items-center justify-between self-stretch rounded-12 bg-ink/90 pr-9 pl-15 text-left font-medium text-14 text-white shadow-float active:opacity-80"
      onClick={choose}
    >
      当前商品有其他有货规格可选
      <span className="flex items-center rounded-full bg-yellow py-4 pr-6 pl-12 text-13 text-ink">
        去看看
        <ChevronRight size={14} aria-hidden />
      </span>
    </button>
  )
}
