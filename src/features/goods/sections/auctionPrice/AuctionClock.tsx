import { ChevronRight } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { parseTime } from '~/api/client/chinaTime'
import type { GoodsAuctionInfo } from '~/api/lists/goodsListItem'
import { tickingNow } from '~/device/clock'
import { CountdownText } from '~/ui/text/time/CountdownText'
import { fullTime } from '~/ui/text/time/dates'
import { showBidHistorySheet } from '../../openers'

const minute = 60_000
const toneClasses = {
  calm: 'bg-mist [--mark:var(--color-ink)]',
  soon: 'bg-cream [--mark:var(--color-amber)]',
  last: 'bg-[#ffc56e] [--mark:var(--color-ink)] [&_small]:text-ink',
}
const toneFor = (timeLeft: number) => (timeLeft > 60 * minute || timeLeft <= 0 ? 'calm' : timeLeft > 5 * minute ? 'soon' : 'last')

interface AuctionClockProps {
  /** Missing if the site has no data about the auction. */
  auction?: GoodsAuctionInfo
  /** The id of the item, if the user can see its bids. */
  pid?: string
}

export const AuctionClock = observer(function AuctionClock({ auction, pid }: AuctionClockProps) {
  const { end_time, auction_end_time, auction_count } = auction ?? {}
  const end = auction_end_time || end_time
  return (
    <dl
      className={`mt-15 flex flex-wrap gap-y-10 overflow-clip rounded-12 py-10 transition-colors *:-ml-px *:whitespace-nowrap *:border-black/8 *:border-l *:px-12 ${toneClasses[toneFor((parseTime(end) ?? 0) - tickingNow())]}`}
    >
      <div className="flex-[1.4]">
        <dt>
          <small className="text-12 text-slate">剩余时间</small>
        </dt>
        <dd>
          <CountdownText
            end={end}
            always
            endedText={auction ? undefined : '-'}
            className="font-digit font-semibold text-(--mark) text-24 leading-32"
          />
          <small className="block text-12 text-slate">结束时间：{fullTime(end)}</small>
        </dd>
      </div>
      <div className="flex-1">
        <dt>
          <small className="text-12 text-slate">{pid ? '出价次数' : '出价人数'}</small>
        </dt>
        <dd>
          <span className="font-digit font-semibold text-24 leading-32">{auction_count ?? '-'}</span>
          <span className="ml-1 font-medium text-14">次</span>
          {pid && Number(auction_count) > 0 && (
            <button
              className="tap-margin-8/10 flex items-center text-12 before:-top-24"
              onClick={() => showBidHistorySheet({ pid })}
            >
              <small className="text-12 text-slate">出价记录</small>
              <ChevronRight size={14} strokeWidth={1.5} aria-hidden />
            </button>
          )}
        </dd>
      </div>
    </dl>
  )
})
