import { observer } from 'mobx-react-lite'
import { parseTime } from '~/api/client/chinaTime'
import { cardPages } from '~/api/content/cardPages'
import type { AuctionOrder } from '~/api/orders/auctions'
import { tickingNow } from '~/device/clock'
import { openCardPage } from '~/features/cards/openers'
import { Button } from '~/ui/input/Button'
import { TextButton } from '~/ui/input/TextButton'
import { HelpButton } from '~/ui/layout/facts/Fact'
import { CountdownText } from '~/ui/text/time/CountdownText'
import { bundling } from './auctionActions'

export const Bundling = observer(function Bundling({ auction }: { auction: AuctionOrder }) {
  const { bundle_expired_at, can_bundle_cnt = 0 } = auction.bundle_detail ?? {}
  const isOver = (parseTime(bundle_expired_at) ?? 0) <= tickingNow()
  return (
    <footer className="px-15 pb-12">
      <div className="flex flex-wrap items-center justify-between gap-x-12 gap-y-4 pb-12 text-13">
        {isOver ? (
          <span className="text-slate">申请同捆时间已过期</span>
        ) : (
          <span>
            <CountdownText end={bundle_expired_at} icon className="text-amber" /> 后不可同捆
          </span>
        )}
        {can_bundle_cnt > 0 && (
          <span className="-ml-4 flex items-center gap-4">
            <HelpButton label="同捆" help={() => openCardPage({ page_id: cardPages.bundlingGuide })} />
            <TextButton hasArrow onClick={() => bundling.open(auction)}>
              {can_bundle_cnt > 1 ? `共${can_bundle_cnt}件可同捆商品` : '无其他可同捆商品'}
            </TextButton>
          </span>
        )}
      </div>
      <div className="flex flex-wrap justify-end gap-8">
        <Button variant="secondary" size="small" onClick={() => bundling.openOrder(auction)}>
          查看订单
        </Button>
        <Button variant="secondary" size="small" onClick={() => bundling.sendAlone(auction)}>
          单独发货
        </Button>
        {can_bundle_cnt > 1 && !isOver && (
          <Button variant="next" size="small" onClick={() => bundling.open(auction)}>
            申请同捆发货
          </Button>
        )}
      </div>
    </footer>
  )
})
