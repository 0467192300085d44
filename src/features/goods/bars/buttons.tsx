import { userBids } from '~/api/goods/codes'
import { bidTypes } from '~/api/lists/codes'
import { Button } from '~/ui/input/Button'
import { addItemToCart, bid, buyAuctionNow, buyNow } from '../purchase/purchase'
import { isBoughtAtOnce } from '../rules/buying'
import type { SectionProps } from '../sections/SectionProps'

const buttonClass = 'flex-1 px-6! text-14!'

export const BuyButtons = ({ goods, page }: SectionProps) => (
  <>
    {!isBoughtAtOnce(goods) && (
      <Button variant="secondary" className={buttonClass} onClick={() => addItemToCart(page)}>
        加入购物袋
      </Button>
    )}
    <Button className={buttonClass} onClick={() => buyNow(page)}>
      立即购买
    </Button>
  </>
)

/** Two codes say that an auction has a buy-now price. */
const buyNowTypes = [bidTypes.buyNow, 3]

export function AuctionButtons({ goods, page }: SectionProps) {
  const offeredTypes = goods.others?.auction?.bid_type ?? []
  const hasOwnPrice = offeredTypes.some((type) => buyNowTypes.includes(type))
  const { auction_status, title = '' } = goods.user_auction ?? {}
  const isBidding = auction_status === userBids.running
  const bidText = isBidding ? (!hasOwnPrice && title) || '重新出价' : '出价竞拍'
  return (
    <>
      {hasOwnPrice && (
        <Button
          variant={offeredTypes.includes(bidTypes.bid) || isBidding ? 'secondary' : 'primary'}
          className={buttonClass}
          onClick={() => buyAuctionNow(page)}
        >
          一口价购买
        </Button>
      )}
      {(offeredTypes.includes(bidTypes.bid) || isBidding) && (
        <Button className={buttonClass} onClick={() => bid(page)}>
          {bidText}
        </Button>
      )}
    </>
  )
}
