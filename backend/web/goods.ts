import { findGoods } from '../catalogue/goods.ts'
import { yenText, yuanText } from '../catalogue/prices/money.ts'
import { plain, type WebPage } from './shell.ts'

/** What a friend sees who opens a shared link. */
export function sharedGoods(pid: string): WebPage | undefined {
  const goods = findGoods(pid)
  if (!goods) return undefined
  return {
    title: goods.nameZh,
    body: `
<img src="${goods.pictures[0]}?w=800" alt="" style="display:block;width:calc(100% + 36px);margin:-18px -18px 18px;aspect-ratio:1;object-fit:cover">
<p style="color:#ea4141;font-size:24px;font-weight:600;margin:0">${yenText(goods.price)}<small style="color:inherit">日元</small>
  <small>约${yuanText(goods.price)}元</small></p>
<p style="font-size:17px;font-weight:600">${plain(goods.nameZh)}</p>
<p class="quiet">${plain(goods.name)}</p>
<a href="vo://mall/goods_detail?pid=${encodeURIComponent(goods.pid)}"><button class="wide">在澄岫市集打开</button></a>`,
  }
}
