import { embargo } from '../../catalogue/freight/embargo.ts'
import { usualLines } from '../../catalogue/freight/lines.ts'
import type { WebPage } from '../shell.ts'

export const logistics: WebPage = {
  title: '国际物流',
  body: `
<h1>国际物流</h1>
<p>商品入库后，在“我的订单－已入库”里点“合单发货”，勾选要一起寄的订单。</p>
<h2>入库与合单</h2>
<ul>
  <li>东京仓全年无休，周末和节假日也收货，一般1～2天内上架。</li>
  <li>国际运费按首重加续重计算。几个订单合单发货，首重只付一次。</li>
</ul>
<h2>线路和时效</h2>
<table>
  <tr><th>线路</th><th>出库后</th></tr>
  ${usualLines.map(({ name, days }) => `<tr><td>${name}</td><td>${days}</td></tr>`).join('')}
</table>
<p class="quiet">遇到节假日、天气或海关查验会有延误。</p>
<h2>清关</h2>
<ul>
  <li>收件人需要完成实名认证，姓名和证件要与收货地址一致。</li>
  <li>个人物品以自用、合理数量为限，单件超过限值的商品请单独寄送。</li>
  <li>海关要求补充购买凭证时，我们会在消息里通知您。</li>
</ul>
<h2 id="embargo">违禁品列表</h2>
<p>下面这些商品不能国际运输，请不要下单：</p>
<ul>
  ${Object.entries(embargo)
    .map(([kind, things]) => `<li><strong>${kind}</strong>：${things}</li>`)
    .join('')}
</ul>
<div class="note">误购的违禁品会留在仓库，可以申请弃件。</div>`,
}
