import { parseHexColor } from '~/api/client/color'
import { type AuctionOrder, auctionStatus } from '~/api/orders/auctions'
import { openGoodsDetailPage } from '~/features/goods/openers'
import { Button } from '~/ui/input/Button'
import { Section } from '~/ui/layout/Section'
import { useDeadline } from '~/ui/state/hooks/useDeadline'
import { OrderNumber } from '~/ui/text/OrderNumber'
import { CountdownText } from '~/ui/text/time/CountdownText'
import { oneUnit } from '~/ui/text/time/timeLeft'
import { AuctionGoods } from './AuctionGoods'
import { actionsFor } from './auctionActions'
import { Bundling } from './Bundling'

interface AuctionCardProps {
  auction: AuctionOrder
  isAmongWon: boolean
  /** Called when the auction's time is over, to reload it. */
  onStale: () => unknown
}

export const AuctionCard = ({ auction, isAmongWon, onStale }: AuctionCardProps) => {
  useDeadline(auction.deadline_desc, onStale)
  const openGoods = () => openGoodsDetailPage({ pid: auction.pid, scene: { kind: 'orderAuctionList' } })
  return (
    <Section className="overflow-clip">
      <Header auction={auction} />
      <AuctionGoods auction={auction} onOpen={openGoods} className="px-15 pt-10 pb-12" />
      {auction.bundle_status && isAmongWon ? (
        <Bundling auction={auction} />
      ) : (
        <div className={isUrgent(auction) ? 'bg-butter pt-12' : ''}>
          <Footer auction={auction} />
        </div>
      )}
    </Section>
  )
}

const isUrgent = ({ status, deadline_desc }: AuctionOrder) =>
  deadline_desc > 0 && (status === auctionStatus.unpaid || status === auctionStatus.outbid)

const Header = ({ auction: { order_sn, auction_status_desc } }: { auction: AuctionOrder }) => {
  const { title, sub_title } = auction_status_desc
  return (
    <header className="flex flex-wrap items-center justify-between gap-x-12 px-15 pt-12 leading-22">
      <p className="flex min-w-0 items-baseline gap-6">
        <b className="shrink-0 font-semibold text-14" style={{ color: parseHexColor(title.color) }}>
          {title.text}
        </b>
        <span className="truncate text-12 text-slate" style={{ color: parseHexColor(sub_title.color) }}>
          {sub_title.text}
        </span>
      </p>
      <OrderNumber sn={order_sn} />
    </header>
  )
}

const Footer = ({ auction }: { auction: AuctionOrder }) => {
  const { deadline_desc, refund_desc } = auction
  const actions = actionsFor(auction)
  const hurries = isUrgent(auction)
  return (
    <footer className="flex flex-wrap items-center justify-between gap-8 px-15 pb-12 empty:hidden">
      {deadline_desc > 0 ? (
        <CountdownText
          end={deadline_desc}
          format={oneUnit}
          icon
          className={hurries ? 'font-medium text-14 text-amber' : 'text-13 text-ink'}
        />
      ) : (
        refund_desc && <span className="text-13">{refund_desc}</span>
      )}
      {actions.length > 0 && (
        <div className="ml-auto flex flex-wrap justify-end gap-8">
          {actions.map(({ text, variant = 'secondary', act }) => (
            <Button
              key={text}
              variant={variant === 'primary' && !hurries ? 'next' : variant}
              size="small"
              onClick={() => act(auction)}
            >
              {text}
            </Button>
          ))}
        </div>
      )}
    </footer>
  )
}
