import { offerBehind, offersOf, type RequestShop, shopBehind } from '../catalogue/freebuy/shopGoods.ts'
import { inYen } from '../catalogue/prices/money.ts'
import { goodsFacts, sharedGoods } from './goods.ts'
import { plain, type WebPage } from './shell.ts'

const front = (shop: RequestShop): WebPage => ({
  title: shop.seller.name,
  body: `
<h1>${plain(shop.seller.name)}</h1>
<p class="quiet">点开商品，复制它的网址，就可以在澄岫市集的悦拾购申请代购。</p>
<div class="rows">${offersOf(shop)
    .map(
      ({ link, name, price }) =>
        `<a href="${new URL(link).pathname}"><span style="flex:1">${plain(name)}</span>${inYen(price)}&ensp;</a>`,
    )
    .join('')}</div>`,
})

/** The website of a shop: one of its goods, or all that a workshop sells. Answers nothing for a host that belongs to no shop. */
export function shopPage(host: string, path: string): WebPage | undefined {
  if (/^shop-\d+\./.test(host)) return sharedGoods(path.split('/').at(-1) ?? '')
  const address = `https://${host}${path}`
  const shop = shopBehind(address)
  if (!shop || shop.isNew) return undefined
  const offer = offerBehind(address)
  if (!offer) return front(shop)
  return {
    title: offer.name,
    body: `${goodsFacts({ ...offer, nameZh: offer.name, name: offer.item.name })}
<p class="note">商品网址<br>${offer.link}</p>
<div class="rows"><a href="/">${plain(shop.seller.name)}的全部商品</a></div>`,
  }
}
