import { usualLines } from '../../catalogue/freight/lines.ts'
import { dutyFreeBelow } from '../../catalogue/freight/tax.ts'
import { usualFee } from '../../catalogue/prices/fees.ts'
import { exchangeRate, inYen } from '../../catalogue/prices/money.ts'
import type { WebPage } from '../shell.ts'

export const prices: WebPage = {
  title: '费用说明',
  body: `
<h1>费用说明</h1>
<p>一件商品从日本到您手上，费用分三次产生。每一笔都会在付款前列清楚。</p>
<h2>一、下单时</h2>
<table>
  <tr><th>项目</th><th>金额</th></tr>
  <tr><td>商品总价</td><td>以卖家标价为准</td></tr>
  <tr><td>日本国内运费</td><td>由卖家设定，许多商品免日本运费</td></tr>
  <tr><td>手续费</td><td>${usualFee}</td></tr>
</table>
<p class="quiet">日元按付款时的汇率折算，当前100日元约${(exchangeRate * 100).toFixed(2)}元。</p>
<h2>二、入库后</h2>
<p>入库检查、加固包装、拆单等服务按需选择，不选不收费。</p>
<h2>三、寄回国时</h2>
<table>
  <tr><th>线路</th><th>首重500g</th><th>续重500g</th></tr>
  ${usualLines.map(({ name, first, next }) => `<tr><td>${name}</td><td>${inYen(first)}</td><td>${inYen(next)}</td></tr>`).join('')}
</table>
<p>体积较大的包裹按体积重量计算：长×宽×高（厘米）÷6000。</p>
<h2>关税</h2>
<p>关税由海关核定，实报实收。税金低于${dutyFreeBelow}元的包裹免征（翔澜通专线PLUS除外）。</p>
<p><a href="/Tools/calculator">用计算器估一估</a></p>`,
}
