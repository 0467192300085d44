import { CurrencySwitch } from './CurrencySwitch'
import { TipBubble } from './TipBubble'

export default {
  TipBubble: (
    <div className="flex flex-wrap items-center gap-15">
      <TipBubble tail="right">可以一起寄出</TipBubble>
      <TipBubble tail="top" at={33} className="rounded-6 bg-mist px-15 py-9 text-13">
        分享你的开箱体验
      </TipBubble>
      <TipBubble tail="bottom" className="rounded-full bg-red px-12 py-6 text-12 text-white">
        还差一件免运费
      </TipBubble>
    </div>
  ),
  CurrencySwitch: (
    <div className="flex gap-15">
      <CurrencySwitch />
      <CurrencySwitch siteId="4" />
      <CurrencySwitch isWhite className="bg-grape" />
    </div>
  ),
}
