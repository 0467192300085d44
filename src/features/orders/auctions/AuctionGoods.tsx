import { observer } from 'mobx-react-lite'
import { bidTypes } from '~/api/lists/codes'
import { type AuctionOrder, auctionOrder, auctionStatus } from '~/api/orders/auctions'
import { siteIds } from '~/api/sellers/siteIds'
import { imageRisk } from '~/stores/search/imageRisk'
import { GoodsRow } from '~/ui/goods/GoodsRow'
import { GoodsTags } from '~/ui/goods/GoodsTags'
import { Fact } from '~/ui/layout/facts/Fact'
import { openImageViewer } from '~/ui/photo/openers'
import { blankPicture } from '~/ui/state/samples'
import { PriceText } from '~/ui/text/price/PriceText'
import { Tag } from '~/ui/text/tags/Tag'

interface AuctionGoodsProps {
  auction: AuctionOrder
  onOpen: () => unknown
  /** Also shows the current price if the user has bought the item at its buy-now price. */
  showsBoth?: boolean
  className?: string
}

export const AuctionGoods = observer(function AuctionGoods({ auction, onOpen, showsBoth, className }: AuctionGoodsProps) {
  const { pid, title, image, site_id, goods, bid_count, bid_type, status, auction_status_desc } = auction
  // If the service places the bid later, the subtitle says so.
  const isLeading = bid_type === bidTypes.bid && status === auctionStatus.running && !auction_status_desc.sub_title.text
  return (
    <GoodsRow
      goods={{ pid, pname: title, pimg: image, site_id }}
      onClick={onOpen}
      onPicture={imageRisk.isRisky({ pid, pimg: image }) ? onOpen : () => openImageViewer({ images: [image] })}
      className={className}
    >
      {goods && <GoodsTags goods={{ tags: goods.tags, tags_v2: goods.tags_v2 }} />}
      <p className="mb-auto flex flex-wrap items-center justify-between gap-x-8 text-12 text-slate">
        竞拍数量x{bid_count}
        {isLeading && <Tag tone="good">出价领先</Tag>}
      </p>
      <Prices auction={auction} showsBoth={showsBoth} />
    </GoodsRow>
  )
})

/** One price below the other, so that the user sees which is higher. */
const Prices = ({ auction, showsBoth }: Pick<AuctionGoodsProps, 'auction' | 'showsBoth'>) => {
  const { bid_type, bid_price_jp, site_id, others } = auction
  const isBid = bid_type === bidTypes.bid
  return (
    <div>
      {!isBid && <Fact small label="一口价" value={<PriceText amount={bid_price_jp} size={16} unitSize={13} />} />}
      {(isBid || showsBoth) && (
        <>
          <Fact small label="当前价格" value={<PriceText amount={others.current_price_jp} size={16} unitSize={13} />} />
          <Fact
            small
            label={site_id === siteIds.yahooAuctions ? '我的最高出价' : '我的出价'}
            value={<PriceText amount={bid_price_jp} size={16} unitSize={13} tone="ink" />}
          />
        </>
      )}
    </div>
  )
}

export const sampleAuction = auctionOrder({
  order_sn: 'CX300000010001',
  title: '一行文字那么长的商品名称',
  image: blankPicture,
  goods: { tags: ['全新'] },
  bid_type: bidTypes.bid,
  bid_count: 1,
  bid_price_jp: '12800',
  others: { current_price_jp: '12800' },
  auction_status_desc: { title: { text: '出价中' } },
  can_cancel_bid: true,
})
