import { usualLines } from '../catalogue/freight/lines.ts'
import { dutyFreeBelow, taxCategories } from '../catalogue/freight/tax.ts'
import { exchangeRate } from '../catalogue/prices/money.ts'
import type { WebPage } from './shell.ts'

const freight = `
<h1>费用计算器</h1>
<label for="price">商品总价（日元）</label>
<input id="price" inputmode="numeric" value="5000">
<label for="weight">包裹重量（克）</label>
<input id="weight" inputmode="numeric" value="1000">
<table>
  <thead><tr><th>线路</th><th>国际运费</th><th>合计约</th></tr></thead>
  <tbody id="lines"></tbody>
</table>
<p class="quiet">合计为商品与国际运费，按100日元约${(exchangeRate * 100).toFixed(2)}元折算，不含日本国内运费和关税。</p>
<p><a href="/Tools/calculator?type=tax">查看税率表</a></p>
<script>
const lines = ${JSON.stringify(usualLines)}
const yen = (amount) => amount.toLocaleString('en') + '日元'
const read = (id) => Math.max(0, Number(document.getElementById(id).value.replace(/[^0-9]/g, '')))
const count = () => {
  const weight = read('weight')
  document.getElementById('lines').innerHTML = lines.map(({ name, unit, first, next, limit }) => {
    if (weight > limit) return '<tr><td>' + name + '</td><td>–</td><td>–</td></tr>'
    const fee = first + next * (Math.max(1, Math.ceil(weight / unit)) - 1)
    return '<tr><td>' + name + '</td><td>' + yen(fee) + '</td><td>' + ((read('price') + fee) * ${exchangeRate}).toFixed(2) + '元</td></tr>'
  }).join('')
}
addEventListener('input', count)
count()
</script>`

/** `own` is the customs' number of the goods from whose page the visitor comes. */
const taxTable = (own?: string) => `
<h1>税率表</h1>
<p>个人物品按行邮税率计征，包裹税金低于${dutyFreeBelow}元免征（翔澜通专线PLUS除外）。</p>
<table>
  <tr><th>商品品类</th><th>税号</th><th>税率</th></tr>
  ${taxCategories.map(({ postNumber, tradeNumber, name, rate }) => `<tr${own === postNumber || own === tradeNumber ? ' style="background:#fffaeb"' : ''}><td>${name}</td><td>${postNumber}</td><td>${rate}%</td></tr>`).join('')}
</table>
<p class="quiet">具体归类以海关核定为准。</p>
<p><a href="/Tools/calculator">估算国际运费</a></p>`

export const calculator = ({ type, parcel_tax }: Partial<Record<string, string>>): WebPage => ({
  title: '费用计算器',
  body: type === 'tax' ? taxTable(parcel_tax) : freight,
})
