import { findShopByUrl, type RequestShop, shopOffers } from '../catalogue/freebuy/shopGoods.ts'
import { workshops } from '../catalogue/freebuy/workshops.ts'
import { inYen } from '../catalogue/prices/money.ts'
import { mainLink, section } from './parts.ts'
import { escapeHtml, type WebPage } from './shell.ts'

const ownPages = workshops.filter(({ webDomain }) => webDomain)

const shelf = (advice: string, rows: string[]) =>
  section('', `<small>${advice}</small><div class="choices">${rows.join('')}</div>`)

/**
 * A shop from which the service buys on request. The chosen goods go to the app together, so in a plain browser the page only
 * links to the app.
 */
export function requestShop({ shop, is_app }: { shop?: string; is_app?: string }): WebPage {
  const { name, domain, webDomain } = ownPages.find((one) => one.name === shop) ?? (ownPages[0] as (typeof ownPages)[0])
  const offers = shopOffers(findShopByUrl(`https://${domain}`) as RequestShop)
  const shown = offers.map(
    (offer) => `<img src="${offer.picture}?w=160" alt="">
<span>${escapeHtml(offer.name)}<strong class="red">${inYen(offer.price)}</strong></span>`,
  )
  if (is_app !== '1') {
    const rows = shown.map((goods) => `<div>${goods}</div>`)
    const link = `vo://mall/http?url=${encodeURIComponent(webDomain)}`
    return { title: name, body: shelf('在澄岫市集里勾选想要的商品，一次提交代购。', rows) + mainLink('在澄岫市集里挑选', link) }
  }
  const rows = shown.map((goods, index) => `<label>${goods}<input type="checkbox" name="item" value="${index}"></label>`)
  const items = offers.map((offer) => ({
    link: offer.link,
    pname: offer.name,
    pimg: offer.picture,
    info: '',
    amount: 1,
    price: offer.price,
  }))
  return {
    title: name,
    body: `<form>${shelf('勾选想要的商品，一次提交给澄岫市集代购。', rows)}
<div class="bar"><output></output><button class="button">提交代购</button></div></form>
<script>${script(items)}</script>`,
  }
}

const script = (items: object[]) => `
const items = ${JSON.stringify(items).replaceAll('<', '\\u003c')}
const form = document.querySelector('form')
const chosen = () => new FormData(form).getAll('item').map((place) => items[place])
const showCount = () => {
  form.querySelector('output').value = '已选' + chosen().length + '件'
  form.querySelector('button').setAttribute('aria-disabled', !chosen().length)
}
form.addEventListener('change', showCount)
form.addEventListener('submit', (event) => {
  event.preventDefault()
  if (chosen().length) askApp('_vo_freebuy', 'submit', JSON.stringify(chosen()))
  else form.querySelector('output').value = '请先勾选商品'
})
addEventListener('pageshow', showCount)
showCount()`
