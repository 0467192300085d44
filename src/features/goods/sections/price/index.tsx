import { observer } from 'mobx-react-lite'
import { parseTime } from '~/api/client/chinaTime'
import { tickingNow } from '~/device/clock'
import { dealOf } from '~/ui/goods/goodsMarks'
import { FormerPrice } from '~/ui/text/FormerPrice'
import { groupDigits } from '~/ui/text/price/amounts'
import { PriceText } from '~/ui/text/price/PriceText'
import { YuanEstimate } from '~/ui/text/price/YuanEstimate'
import { Tag } from '~/ui/text/tags/Tag'
import { CountdownText } from '~/ui/text/time/CountdownText'
import { isAuction, isBusinessPriceGoods } from '../../rules/buying'
import { AuctionClock } from '../auctionPrice/AuctionClock'
import type { SectionProps } from '../SectionProps'
import { SideButton } from './SideButton'

export default function Price({ goods, page }: SectionProps) {
  const { final_price_jp, final_price_rmb, exchange_rate, others } = goods
  const isUnknown = isBusinessPriceGoods(goods)
  return (
    <>
      <div className="mt-12 flex min-h-42 items-center justify-between gap-12">
        <p className="flex min-w-0 flex-wrap items-baseline gap-x-8">
          {isUnknown ? (
            <span className="text-18">-</span>
          ) : (
            <>
              <PriceText
                amount={final_price_jp}
                prefix={page.args.isLowestPrice ? '最低价' : goods.velmo_activity?.price_desc}
                size={30}
                unitSize={14}
              />
              <Deal goods={goods} />
            </>
          )}
        </p>
        <SideButton goods={goods} page={page} />
      </div>
      {isUnknown ? (
        <p className="text-12">-</p>
      ) : (
        <>
          <YuanEstimate amount={final_price_rmb} rate={exchange_rate} />
          <ActivityEnd activity={goods.velmo_activity} />
        </>
      )}
      {isAuction(goods) && <AuctionClock auction={others?.auction} />}
    </>
  )
}

function Deal({ goods: { discount, others, final_origin_price_jp } }: Pick<SectionProps, 'goods'>) {
  const deal = dealOf({ discount, super_deal: Number(others?.super_deal) })
  return (
    <>
      {deal && <Tag tone="good">{deal}</Tag>}
      {Number(final_origin_price_jp) !== 0 && (
        <FormerPrice className="text-13">{groupDigits(final_origin_price_jp)}日元</FormerPrice>
      )}
    </>
  )
}

const ActivityEnd = observer(function ActivityEnd({ activity }: { activity: SectionProps['goods']['velmo_activity'] }) {
  const start = parseTime(activity?.start)
  const end = parseTime(activity?.end)
  if (!start || !end || tickingNow() <= start || tickingNow() > end) return null
  return (
    <p className="mt-6">
      <CountdownText end={activity?.end} icon />
    </p>
  )
})
