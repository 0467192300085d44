import { ChevronRight, X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { parseHexColor } from '~/api/client/color'
import { noticeLooks } from '~/api/goods/codes'
import type { GoodsRiskNotice } from '~/api/goods/model'
import { openGoodsDetailPage, showVariantSuggestionPopup } from '../../openers'
import type { SectionProps } from '../../sections/SectionProps'

export const GoodsNotices = observer(function GoodsNotices({ goods, page }: SectionProps) {
  if (page.suggestsVariants) return <OtherKinds goods={goods} page={page} />
  return page.riskNotices.map((notice, index) =>
    notice.mode === noticeLooks.strip ? (
      <p
        key={index}
        className="-ml-9 -mr-15 basis-[calc(100%+24px)] px-15 py-5 text-12 first:-mt-9"
        style={lookOf(notice, 'var(--color-mist)', 'var(--color-slate)')}
      >
        {notice.msg}
      </p>
    ) : (
      <p
        key={index}
        className="relative ml-6 basis-full rounded-12 py-9 pr-42 pl-12 text-12 leading-18"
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
})

const lookOf = ({ color, bg_color }: GoodsRiskNotice, background: string, text: string) => ({
  background: parseHexColor(bg_color) ?? background,
  color: parseHexColor(color) ?? text,
})

function OtherKinds({ goods, page }: SectionProps) {
  const choose = async () => {
    page.forgetSuggestion()
    const { spu_info: spu, no_stock_suggest_pid: suggestedPid } = goods
    const variant = spu && (await showVariantSuggestionPopup({ spu, suggestedPid }))
    if (variant) void openGoodsDetailPage({ pid: variant.pid, site_id: goods.site_id, scene: page.scene })
  }
  return (
    <button
      className="ml-6 flex min-h-42 basis-full items-center justify-between gap-12 rounded-12 bg-mist pr-9 pl-12 text-left font-medium text-14 active:opacity-60"
      onClick={choose}
    >
      当前商品有其他有货规格可选
      <span className="flex shrink-0 items-center whitespace-nowrap rounded-full bg-ink/6 py-4 pr-6 pl-12 text-13">
        去看看
        <ChevronRight size={14} aria-hidden />
      </span>
    </button>
  )
}
