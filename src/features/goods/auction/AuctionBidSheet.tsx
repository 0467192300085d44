import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { GoodsModel } from '~/api/goods'
import { type CheckoutArgs, openCheckoutPage } from '~/features/checkout/openers'
import type { LayerProps } from '~/navigation/opener'
import { GoodsSheetHeader } from '~/ui/goods/GoodsSheetHeader'
import { Button } from '~/ui/input/Button'
import { AmountField } from '~/ui/input/fields/AmountField'
import { Stepper } from '~/ui/input/Stepper'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Fact } from '~/ui/layout/facts/Fact'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { usePreload } from '~/ui/state/hooks/usePreload'
import { Query } from '~/ui/state/Query'
import { QueryView } from '~/ui/state/QueryView'
import { RowsSkeleton } from '~/ui/state/skeletons'
import { yenText, yuanText } from '~/ui/text/price/amounts'
import { TagChip } from '~/ui/text/tags/TagChip'
import { type AuctionBidArgs, showBidIncrementCard } from '../openers'
import { goodsServiceTagItems } from '../rules/tags'
import { AuctionBid, fetchGoods } from './AuctionBid'
import { BidOptions, BundleOptions } from './BidOptions'

export default observer(function AuctionBidSheet(props: LayerProps<AuctionBidArgs, CheckoutArgs>) {
  const { goods } = props
  return goods ? <BidForm {...props} goods={goods} /> : <LateBidForm {...props} />
})

/** The form for bids from the list of auctions, which only knows the item's id. */
const LateBidForm = observer(function LateBidForm(props: LayerProps<AuctionBidArgs, CheckoutArgs>) {
  const { pid = '', scene, close } = props
  const [query] = useState(() => new Query(() => fetchGoods(pid, scene)))
  return (
    <>
      {!query.value && <SheetTitleBar onClose={() => close()} />}
      <QueryView query={query} skeleton={<RowsSkeleton count={6} />}>
        {(goods) => <BidForm {...props} goods={goods} />}
      </QueryView>
    </>
  )
})

type BidFormProps = LayerProps<AuctionBidArgs, CheckoutArgs> & { goods: GoodsModel }

const BidForm = observer(function BidForm({ goods, args, close }: BidFormProps) {
  const [bid] = useState(() => new AuctionBid(goods, args))
  useEffect(() => bid.dispose, [bid])
  usePreload(openCheckoutPage.load)
  const confirm = async () => {
    const checkout = await bid.confirm()
    if (checkout) close(checkout)
  }
  return (
    <>
      <Header bid={bid} onClose={() => close()} />
      <div className="flex flex-col gap-12 px-15 pb-15">
        {bid.canBundle && <BundleOptions bid={bid} />}
        {bid.isBidding && <Price bid={bid} />}
        <Costs bid={bid} />
        <BidOptions bid={bid} />
      </div>
      <BottomBar>
        <Button size="large" className="flex-1" issue={bid.validation.hasIssue} disabled={bid.hasEnded} onClick={confirm}>
          {bid.hasEnded ? '竞拍已结束' : bid.isBidding ? '出价竞拍' : '立即购买'}
        </Button>
      </BottomBar>
    </>
  )
})

interface BidProps {
  bid: AuctionBid
}

const Header = observer(function Header({ bid, onClose }: BidProps & { onClose: () => void }) {
  const { goods, auction, isBidding } = bid
  return (
    <GoodsSheetHeader
      hiddenTitle={isBidding ? '出价' : '一口价购买'}
      goods={goods}
      label={isBidding ? '当前出价' : '一口价'}
      yen={isBidding ? auction?.current_price_jp : auction?.buy_now_price_jp}
      yuan={isBidding ? auction?.current_price_rmb : auction?.buy_now_price_rmb}
      rate={goods.exchange_rate}
      onClose={onClose}
    >
      {goodsServiceTagItems(goods).map((tag) => (
        <TagChip key={tag.text} tag={tag} />
      ))}
    </GoodsSheetHeader>
  )
})

const Price = observer(function Price({ bid }: BidProps) {
  return (
    <AmountField
      label={bid.isOpenBid ? '我的出价' : '我的最高出价'}
      onExplain={bid.isOpenBid ? undefined : showBidIncrementCard}
      value={bid.price}
      error={bid.validation.errorAt('price')}
      onChange={bid.setPrice}
      limit={`不可低于 ${yenText(bid.proposedMin)}`}
      equivalent={bid.offeredPrice > 0 && <span>约{yuanText(bid.yuan)}人民币</span>}
      notes={bid.isOpenBid && '注意：竞拍将直接提高到您的出价'}
    />
  )
})

const Costs = observer(function Costs({ bid }: BidProps) {
  const sum = (yen?: number) => (bid.offeredPrice && yen !== undefined ? yenText(yen) : '-')
  return (
    <div>
      <div className="flex min-h-40 items-center justify-between text-14 text-slate">
        数量
        <Stepper value={bid.quantity} onChange={bid.changeQuantity} muted={bid.isBidding} />
      </div>
      <Fact label="得标手续费" value={sum(bid.fee.yen)} />
      {bid.tax !== undefined && <Fact label="日本消费税" value={sum(bid.tax)} />}
      {bid.shippingText && <Fact label="日本国内运费" value={bid.shippingText} />}
    </div>
  )
})
