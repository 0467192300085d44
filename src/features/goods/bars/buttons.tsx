import { userBids } from '~/api/goods/codes'
import { bidTypes } from '~/api/lists/codes'
import { Button } from '~/ui/input/Button'
import { addItemToCart, bid, buyAuctionNow, buyNow } from '../purchase/purchase'
import { isBoughtAtOnce } from '../rules/buying'
import type { SectionProps } from '../sections/SectionProps'

const look = 'flex-1 px-6! text-14!'

export const BuyButtons = ({ goods, page }: SectionProps) => (
  <>
    {!isBoughtAtOnce(goods) && (
      <Button variant="secondary" className={look} onClick={() => addItemToCart(page)}>
        加入购物袋
      </Button>
    )}
    <Button className={look} onClick={() => buyNow(page)}>
      立即购买
    </Button>
  </>
)

/** Two codes say that an auction has a buy-now price. */
const buyNowTypes = [bidTypes.buyNow, 3]

export function AuctionButtons({ goods, page }: SectionProps) {
  const ways = goods.others?.auction?.bid_type ?? []
  const hasOwnPrice = ways.some((way) => buyNowTypes.includes(way))
  const { auction_status, title = '' } = goods.user_auction ?? {}
  const isBidding = auction_status === userBids.running
  const bidText = isBidding ? (!hasOwnPrice && title) || '重新出价' : '出价竞拍'
  return (
    <>
      {hasOwnPrice && (
        <Button
          variant={ways.includes(bidTypes.bid) || isBidding ? 'secondary' : 'primary'}
          className={look}
          onClick={() => buyAuctionNow(page)}
        >
          一口价购买
        </Button>
      )}
      {(ways.includes(bidTypes.bid) || isBidding) && (
        <Button className={look} onClick={() => bid(page)}>
          {bidText}
        </Button>
      )}
    </>
  )
}
