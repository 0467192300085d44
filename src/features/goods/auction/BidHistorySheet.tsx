import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { parseTime, timeText } from '~/api/client/chinaTime'
import { type BidHistoryRow, goodsGetBidHistory } from '~/api/goods/bids'
import type { LayerProps } from '~/navigation/opener'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { Avatar } from '~/ui/picture/Avatar'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { Query } from '~/ui/state/Query'
import { QueryView } from '~/ui/state/QueryView'
import { Skeleton } from '~/ui/state/skeletons'
import { groupDigits } from '~/ui/text/price/amounts'

export default observer(function BidHistorySheet({ pid, close }: LayerProps<{ pid: string }>) {
  const [bids] = useState(() => new Query(() => goodsGetBidHistory({ pid })))
  return (
    <div className="flex min-h-293 flex-col">
      <SheetTitleBar title="出价记录" onClose={close} />
      <QueryView query={bids} skeleton={<Skeleton count={4} children={<BidRow bid={sample} />} />}>
        {(rows) =>
          rows.length ? (
            <ul className="divide-y divide-line">
              {rows.map((bid, index) => (
                <BidRow key={index} bid={bid} />
              ))}
            </ul>
          ) : (
            <EmptyStateView text="还没有人出价" />
          )
        }
      </QueryView>
    </div>
  )
})

const sample: BidHistoryRow = {
  bidder_avatar: '',
  bidder_name: 'a*****b',
  bidder_rating: 100,
  bid_price: '12800',
  is_highest_bidder: false,
  is_current_user: false,
  last_bid_timestamp: 1,
}

/** Includes the seconds, since the last bids follow each other closely. */
function timeOf({ last_bid_timestamp }: BidHistoryRow) {
  const moment = parseTime(last_bid_timestamp)
  return moment && timeText(moment)
}

const mark = 'rounded-6 px-6 text-12 leading-18'

const BidRow = ({ bid }: { bid: BidHistoryRow }) => (
  <li className="flex items-center gap-10 p-15">
    <Avatar imageUrl={bid.bidder_avatar} className="size-36" />
    <div className="min-w-0 flex-1">
      {(bid.is_highest_bidder || bid.is_current_user) && (
        <p className="mb-4 flex gap-6">
          {bid.is_highest_bidder && <span className={`${mark} bg-grape text-white`}>最高出价者</span>}
          {bid.is_current_user && <span className={`${mark} bg-yellow`}>我的出价</span>}
        </p>
      )}
      <p className="-ml-9 flex flex-wrap items-center overflow-clip text-14 *:-ml-px *:border-line *:border-l *:px-9">
        <span className="truncate">{bid.bidder_name}</span>
        {bid.bidder_rating > 0 && <span className="text-12 text-slate">评价{bid.bidder_rating}</span>}
      </p>
      <time className="text-12 text-slate tabular-nums">{timeOf(bid)}</time>
    </div>
    <p className="shrink-0 text-14">
      出价<b className="ml-4 font-digit font-semibold text-16 text-red tabular-nums">{groupDigits(bid.bid_price)}</b>
    </p>
  </li>
)
