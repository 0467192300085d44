import { Gavel } from 'lucide-react'
import { computed } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { FavouriteAuction } from '~/api/lists/collect'
import { goodsAuctionInfo } from '~/api/lists/goodsListItem'
import { tickingNow } from '~/device/clock'
import { GoodsRow } from '~/ui/goods/GoodsRow'
import { GoodsTags } from '~/ui/goods/GoodsTags'
import { sampleGoods } from '~/ui/state/samples'
import { PriceText } from '~/ui/text/price/PriceText'
import { CountdownText } from '~/ui/text/time/CountdownText'
import { daysOrClock } from '~/ui/text/time/timeLeft'
import { FavouriteListView } from '../FavouriteListView'
import type { Favourites } from '../Favourites'
import { auctionKind } from '../kinds'

export function FavouriteAuctions({ favourites }: { favourites: Favourites }) {
  const [state] = useState(() => favourites.listOf(auctionKind))
  return <FavouriteListView state={state} sample={sample} nameOf={nameOf} renderItem={renderItem} />
}

const sample: FavouriteAuction = {
  id: '',
  name: '',
  goods: { ...sampleGoods, tags: ['全新'], others: { auction: goodsAuctionInfo({ current_price_jp: '12800' }) } },
}
const nameOf = ({ goods }: FavouriteAuction) => goods?.pname ?? ''
const renderItem = ({ goods }: FavouriteAuction) => <Auction goods={goods} />

const scene = { kind: 'collectAuction' } as const
const hour = 3_600_000

const line = 'flex flex-wrap items-center justify-between gap-x-8'

const Auction = observer(function Auction({ goods }: Pick<FavouriteAuction, 'goods'>) {
  const { current_price_jp, buy_now_price_jp, auction_count = 0, auction_end_time = 0 } = goods?.others.auction ?? {}
  const phase = computed(() => {
    const timeLeft = auction_end_time * 1000 - tickingNow()
    return timeLeft <= 0 ? 'over' : timeLeft < hour ? 'hurry' : 'running'
  }).get()
  const goodsWithoutDiscount = { ...goods, discount: '' }
  return (
    <GoodsRow goods={goodsWithoutDiscount} scene={scene}>
      <GoodsTags goods={{ tags: goods?.tags }} />
      <div className="text-12 text-slate leading-22">
        <p className={line}>
          <PriceText amount={current_price_jp} prefix="现价" prefixSize={12} tone={phase === 'over' ? 'grey' : 'red'} />
          <CountdownText
            end={auction_end_time}
            always
            format={daysOrClock}
            icon
            className={`text-13 ${phase === 'hurry' ? 'rounded-6 bg-cream px-6 font-medium text-amber [&_svg]:text-amber' : ''}`}
          />
        </p>
        <p className={line}>
          <PriceText
            amount={buy_now_price_jp}
            prefix="一口价"
            prefixSize={12}
            size={14}
            tone={phase === 'over' ? 'grey' : 'ink'}
          />
          <span className="flex items-center gap-4 text-13 tabular-nums">
            <Gavel size={13} strokeWidth={1.75} aria-label="出价" />
            {auction_count}
          </span>
        </p>
      </div>
    </GoodsRow>
  )
})
