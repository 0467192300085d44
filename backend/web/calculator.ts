import { exchangeRate } from '../catalogue/prices/money.ts'
import { lines } from './lines.ts'
import type { WebPage } from './shell.ts'

const taxes = [
  { rate: 13, kinds: '书报、食品、金银、家具、玩具、游戏品、节日用品' },
  { rate: 20, kinds: '运动用品（不含高尔夫）、钓鱼用品、纺织品、电视摄像机、自行车、服装鞋靴、箱包' },
  { rate: 50, kinds: '烟、酒、贵重首饰、高档手表、高档化妆品、高尔夫球及球具' },
]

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
const lines = ${JSON.stringify(lines)}
const yen = (amount) => amount.toLocaleString('en') + '日元'
const read = (id) => Math.max(0, Number(document.getElementById(id).value.replace(/[^0-9]/g, '')))
const count = () => {
  const steps = Math.max(1, Math.ceil(read('weight') / 500))
  document.getElementById('lines').innerHTML = lines.map(({ name, first, next }) => {
    const fee = first + next * (steps - 1)
    return '<tr><td>' + name + '</td><td>' + yen(fee) + '</td><td>' + ((read('price') + fee) * ${exchangeRate}).toFixed(2) + '元</td></tr>'
  }).join('')
}
addEventListener('input', count)
count()
</script>`

/** `own` is the rate of the goods that the visitor comes from. */
const taxTable = (own: number) => `
<h1>税率表</h1>
<p>个人物品按行邮税率计征，包裹税金低于50元免征。</p>
<table>
  <tr><th>商品品类</th><th>税率</th></tr>
  ${taxes.map(({ rate, kinds }) => `<tr${rate === own ? ' style="background:#fffaeb"' : ''}><td>${kinds}</td><td>${rate}%</td></tr>`).join('')}
</table>
<p class="quiet">具体归类以海关核定为准。</p>
<p><a href="/Tools/calculator">估算国际运费</a></p>`

/** `parcel_tax` comes as a share or in percent. */
export function calculator({ type, parcel_tax = '' }: Partial<Record<string, string>>): WebPage {
  const tax = Number.parseFloat(parcel_tax)
  return { title: '费用计算器', body: type === 'tax' ? taxTable(tax < 1 ? Math.round(tax * 100) : tax) : freight }
}
