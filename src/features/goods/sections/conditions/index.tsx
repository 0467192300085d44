import { openActionLink } from '~/navigation/links'
import { yenText } from '~/ui/text/price/amounts'
import { isPrice } from '~/ui/text/price/PriceText'
import type { SectionProps } from '../SectionProps'

export default function Conditions({ goods, page }: SectionProps) {
  const { final_price_jp: price, attr_price_jp: otherPrice, attr_action, is_new } = goods
  if (!isPrice(price) || !isPrice(otherPrice)) return null
  const change = () => {
    page.leave()
    void openActionLink(attr_action, { scene: page.scene })
  }
  return (
    <div className="mt-15 flex gap-4 rounded-12 bg-mist p-4">
      {['新品', '二手'].map((name, index) => {
        const isShown = is_new === (index === 0)
        return (
          <button
            key={name}
            className="min-h-40 flex-1 rounded-9 px-6 py-4 text-13 text-slate tabular-nums aria-pressed:bg-white aria-pressed:font-medium aria-pressed:text-ink aria-pressed:shadow-soft enabled:active:opacity-60"
            aria-pressed={isShown}
            disabled={isShown || !attr_action}
            onClick={change}
          >
            {name} <span className="inline-block">{yenText(isShown ? price : otherPrice)}</span>
          </button>
        )
      })}
    </div>
  )
}
