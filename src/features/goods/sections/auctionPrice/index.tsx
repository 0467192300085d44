import { isPrice, PriceText } from '~/ui/text/price/PriceText'
import { YuanEstimate } from '~/ui/text/price/YuanEstimate'
import { Tag } from '~/ui/text/tags/Tag'
import { SideButton } from '../price/SideButton'
import type { SectionProps } from '../SectionProps'
import { AuctionClock } from './AuctionClock'

export default function AuctionPrice({ goods, page }: SectionProps) {
  const { auction } = goods.others ?? {}
  const { current_price_jp, current_price_rmb = '', buy_now_price_jp, buy_now_price_rmb = '', discount } = auction ?? {}
  return (
    <>
      <dl className="mt-12 grid grid-cols-[auto_minmax(0,1fr)] items-baseline gap-x-8 gap-y-8 empty:hidden [&_dt]:text-14 [&_dt]:text-slate">
        {isPrice(current_price_jp) && (
          <>
            <dt>当前价</dt>
            <dd className="flex items-center justify-between gap-x-12">
              <div className="min-w-0 [--price-scale:0.9]">
                <PriceText amount={current_price_jp} size={30} unitSize={14} />
                <YuanEstimate amount={current_price_rmb} rate={goods.exchange_rate} className="block text-12 text-slate" />
              </div>
              <SideButton goods={goods} page={page} />
            </dd>
          </>
        )}
        {isPrice(buy_now_price_jp) && (
          <>
            <dt>一口价</dt>
            <dd className="flex flex-wrap items-center gap-x-8">
              <PriceText amount={buy_now_price_jp} tone="ink" />
              {isPrice(discount) && <Tag tone="good">{discount}折</Tag>}
              <YuanEstimate amount={buy_now_price_rmb} rate={isPrice(current_price_jp) ? undefined : goods.exchange_rate} />
            </dd>
          </>
        )}
      </dl>
      <AuctionClock auction={auction} pid={goods.pid} />
    </>
  )
}
