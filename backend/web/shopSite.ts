import { findOfferByUrl, findShopByUrl, type RequestShop, shopOffers } from '../catalogue/freebuy/shopGoods.ts'
import { inYen } from '../catalogue/prices/money.ts'
import { goodsFacts, sharedGoods } from './goods.ts'
import { linkRows, section } from './parts.ts'
import { escapeHtml, type WebPage } from './shell.ts'

function front(shop: RequestShop): WebPage {
  const offers = shopOffers(shop).map(
    ({ link, name, price }) =>
      `<a href="${new URL(link).pathname}"><span>${escapeHtml(name)}</span><span>${inYen(price)}</span></a>`,
  )
  return {
    title: shop.seller.name,
    body: section(
      '',
      `<small>点开商品，复制它的网址，就可以在澄岫市集的悦拾购申请代购。</small><div class="rows">${offers.join('')}</div>`,
    ),
  }
}

/** A page of a shop's website: one item, or all that a workshop sells. Returns nothing for a host that belongs to no shop. */
export function shopPage(host: string, path: string): WebPage | undefined {
  if (/^shop-\d+\./.test(host)) return sharedGoods(path.split('/').at(-1) ?? '')
  const url = `https://${host}${path}`
  const shop = findShopByUrl(url)
  if (!shop || shop.isNew) return undefined
  const offer = findOfferByUrl(url)
  if (!offer) return front(shop)
  return {
    title: offer.name,
    body: `${goodsFacts({ ...offer, nameZh: offer.name, name: offer.product.name })}
${section('', `<small>商品网址</small><p class="copied">${offer.link}</p>`)}
${linkRows({ [`${escapeHtml(shop.seller.name)}的全部商品`]: '/' })}`,
  }
}
