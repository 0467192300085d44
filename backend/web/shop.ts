import { offersOf, type RequestShop, shopBehind } from '../catalogue/freebuy/shopGoods.ts'
import { workshops } from '../catalogue/freebuy/workshops.ts'
import { inYen } from '../catalogue/prices/money.ts'
import { plain, type WebPage } from './shell.ts'

/** The website of a shop from which the service buys on request. The goods that the user chooses there go to the app together. */
export function requestShop({ shop = '星屑商店' }: { shop?: string }): WebPage {
  const domain = workshops.find(({ name }) => name === shop)?.domain ?? 'hoshikuzu.test'
  const items = offersOf(shopBehind(`https://${domain}`) as RequestShop).map(({ link, name, picture, price }) => ({
    link,
    pname: name,
    pimg: picture,
    info: '',
    amount: 1,
    price,
  }))
  return {
    title: shop,
    body: `
<style>
  .offer { display: flex; gap: 12px; align-items: center; margin: 0; padding: 12px 0; border-bottom: 1px solid #eee; color: inherit; font-size: 14px; line-height: 1.45 }
  .offer img { width: 76px; height: 76px; border-radius: 9px; object-fit: cover }
  .offer b { display: block; margin-top: 4px; color: #ea4141 }
  .offer span { flex: 1 } .offer input { width: 20px; height: 20px; accent-color: #191919 }
  #bar { position: sticky; bottom: 0; display: flex; justify-content: space-between; align-items: center; margin: 0 -18px -48px; padding: 10px 18px; background: #fff; border-top: 1px solid #eee }
</style>
<h1>${plain(shop)}</h1>
<p class="quiet">勾选想要的商品，一次提交给澄岫市集代购。</p>
<form>
  ${items
    .map(
      ({ pname, pimg, price }, index) => `<label class="offer"><img src="${pimg}?w=160" alt="">
    <span>${plain(pname)}<b>${inYen(price)}</b></span><input type="checkbox" name="item" value="${index}" aria-label="${plain(pname)}"></label>`,
    )
    .join('')}
  <div id="bar"><output>已选0件</output><button disabled>提交代购</button></div>
</form>
<script>
const items = ${JSON.stringify(items).replaceAll('<', '\\u003c')}
const form = document.querySelector('form')
const chosen = () => new FormData(form).getAll('item').map((index) => items[index])
form.addEventListener('change', () => {
  form.querySelector('output').value = '已选' + chosen().length + '件'
  form.querySelector('button').disabled = !chosen().length
})
form.addEventListener('submit', (event) => {
  event.preventDefault()
  askApp('_vo_freebuy', 'submit', JSON.stringify(chosen()))
})
</script>`,
  }
}
