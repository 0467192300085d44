import { currentMarket } from '../../catalogue/currentMarket.ts'
import { findOfferByUrl, findShopByUrl } from '../../catalogue/freebuy/shopGoods.ts'
import { inYen } from '../../catalogue/prices/money.ts'
import type { Wish } from './Wishes.ts'

/** Words for goods that customs don't let in. Cups, pots and other ware for alcohol are allowed. */
const forbidden = /刀具|药品|香烟|电子烟|酒(?![器杯壶])/

export function objectionToWish({ goods: { page = '', name, price } }: Wish) {
  const offer = findOfferByUrl(page)
  // A known shop sells only known items. Any other page of it would sell at the price that the user typed.
  if (page.endsWith('404') || (!offer && !findShopByUrl(page)?.isNew)) return '原站已找不到该商品'
  if (forbidden.test(name)) return '该商品不能寄往中国'
  const isFar = offer && Math.abs(price - offer.price) > offer.price / 5
  return isFar ? `价格与原站不符（原站${inYen(offer.price)}），请在“待提交”中修改后重新提交` : ''
}

export function withShopPrice(wish: Wish): Wish {
  const { goods } = wish
  const offer = findOfferByUrl(goods.page ?? '')
  if (!offer || offer.price === goods.price) return wish
  const priced = { ...goods, price: offer.price }
  currentMarket().requested.set(priced.pid, priced)
  return { ...wish, goods: priced }
}
