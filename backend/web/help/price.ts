import { type Line, linePrice, usualLines } from '../../catalogue/freight/lines.ts'
import { dutyFreeBelow, dutyFreeText } from '../../catalogue/freight/tax.ts'
import { volumePerKilogram } from '../../catalogue/freight/weights.ts'
import { serviceFee, usualFee } from '../../catalogue/prices/fees.ts'
import { exchangeRate, inYen } from '../../catalogue/prices/money.ts'
import { mergingFee } from '../../people/orders/shipping/freight.ts'
import { bill, bulletList, largePrice, linkRows, section, steps } from '../parts.ts'
import type { WebPage } from '../shell.ts'

const [usual] = usualLines as [Line]

/** The costs of a light item of this price in yen, until it is delivered. */
function example(price: number) {
  const fee = serviceFee(price)
  const freight = linePrice(usual, usual.unit)
  const sum = (yen: number) => `<span>${inYen(yen)}</span>`
  return `<h2 class="note">例如一件${inYen(price)}的商品，连包装不超过${usual.unit}克</h2>
${largePrice(price + fee + freight, '到家，分两次付')}
${steps([
  {
    icon: '1f6cd',
    name: '下单时付',
    aside: sum(price + fee),
    about: bill([
      ['商品价格', inYen(price)],
      ['手续费', inYen(fee)],
      ['日本国内运费', '卖家设定，常免'],
    ]),
  },
  {
    icon: '1f4e6',
    name: '入库后付',
    aside: sum(freight),
    about: bill([
      ['国际运费', inYen(freight)],
      ['关税', `低于${dutyFreeBelow}元免征`],
    ]),
  },
])}`
}

const table = `<table>
<thead><tr><th>线路</th><th>首重${usual.unit}g</th><th>每加${usual.unit}g</th></tr></thead>
${usualLines.map(({ name, first, next }) => `<tr><td>${name}</td><td>${inYen(first)}</td><td>${inYen(next)}</td></tr>`).join('')}
</table>
<small>体积较大的包裹按体积重量计算：长×宽×高（厘米）÷${volumePerKilogram}。</small>`

export const prices: WebPage = {
  title: '费用说明',
  body: [
    section('', example(5000)),
    section(
      '怎么算',
      bulletList([
        `<strong>手续费</strong>是${usualFee}。`,
        '<strong>增值服务</strong>按需选择，例如入库检查、加固包装、拆单。不选不收费。',
        `<strong>合单发货</strong>每次收${inYen(mergingFee)}，几个订单的首重只付一次。`,
        `<strong>关税</strong>由海关核定，实报实收。${dutyFreeText}。`,
        `<strong>汇率</strong>以付款时为准，当前100日元约${(exchangeRate * 100).toFixed(2)}元。`,
      ]),
    ),
    section('国际运费', table),
    linkRows({ 用计算器估一估: '/Tools/calculator' }),
  ].join(''),
}
