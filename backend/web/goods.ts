import { priceNow } from '../catalogue/auctions.ts'
import { findGoods } from '../catalogue/goods.ts'
import { yenText, yuanText } from '../catalogue/prices/money.ts'
import { plain, type WebPage } from './shell.ts'

interface Shown {
  picture?: string
  price: number
  nameZh: string
  name: string
}

/** The picture, name and price of a goods. */
export const goodsFacts = ({ picture, price, nameZh, name }: Shown) => `
<img src="${picture}?w=800" alt="" style="display:block;width:calc(100% + 36px);margin:-18px -18px 18px;aspect-ratio:1;object-fit:cover">
<p style="color:#ea4141;font-size:24px;font-weight:600;margin:0">${yenText(price)}<small style="color:inherit">日元</small>
  <small>约${yuanText(price)}元</small></p>
<p style="font-size:17px;font-weight:600">${plain(nameZh)}</p>
<p class="quiet">${plain(name)}</p>`

/** What a friend sees who opens a shared link. */
export function sharedGoods(pid: string): WebPage | undefined {
  const goods = findGoods(pid)
  if (!goods) return undefined
  return {
    title: goods.nameZh,
    body: `${goodsFacts({ ...goods, price: priceNow(goods), picture: goods.pictures[0] })}
<a href="vo://mall/goods_detail?pid=${encodeURIComponent(goods.pid)}"><button class="wide">在澄岫市集打开</button></a>`,
  }
}
