import { chanceOf } from '../catalogue/chance.ts'
import { type Goods, goods } from '../catalogue/goods.ts'
import { minute } from '../catalogue/time.ts'
import { isNewcomer } from '../families/session.ts'
import { remembered, type Shopper } from '../market.ts'

interface Seen {
  goods: Goods
  at: number
}

function some(shopper: Shopper, purpose: string, count: number): Seen[] {
  if (isNewcomer(shopper).value) return []
  const chance = chanceOf(`${purpose} ${shopper.phone}`)
  const chosen = new Set(Array.from({ length: count }, () => chance.oneOf(goods)))
  let at = Date.now()
  return [...chosen].map((item) => {
    at -= chance.whole(3, 400) * minute
    return { goods: item, at }
  })
}

/** The goods that a shopper likes, the latest first. */
export const likedGoodsOf = remembered((shopper: Shopper) => some(shopper, 'likes', 26))

/** The goods that a shopper has looked at, the latest first. */
export const seenGoodsOf = remembered((shopper: Shopper) => some(shopper, 'visits', 64))
