import { priceNow } from '../catalogue/auctions.ts'
import { showsKnife } from '../catalogue/generators/photos.ts'
import { findGoods } from '../catalogue/goods.ts'
import { largePrice, mainLink } from './parts.ts'
import { escapeHtml, type WebPage } from './shell.ts'

interface SharedItem {
  picture?: string
  price: number
  nameZh: string
  name: string
}

export const goodsFacts = ({
  picture,
  price,
  nameZh,
  name,
}: SharedItem) => `${showsKnife(picture) ? '' : `<img class="photo" src="${picture}?w=800" alt="">`}
<section><h1>${escapeHtml(nameZh)}</h1><small>${escapeHtml(name)}</small><div class="red">${largePrice(price)}</div></section>`

export function sharedGoods(pid: string): WebPage | undefined {
  const goods = findGoods(pid)
  if (!goods) return undefined
  return {
    title: goods.nameZh,
    body: `${goodsFacts({ ...goods, price: priceNow(goods), picture: goods.pictures[0] })}
${mainLink('在澄岫市集打开', `vo://mall/goods_detail?pid=${encodeURIComponent(goods.pid)}`)}`,
  }
}
