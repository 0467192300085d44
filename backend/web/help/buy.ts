import { daysToWarehouse } from '../../catalogue/freight/journey.ts'
import { storageText } from '../../catalogue/membership/privileges.ts'
import type { WebPage } from '../shell.ts'

export const shoppingNotice: WebPage = {
  title: '购物须知',
  body: `
<h1>购物须知</h1>
<p>澄岫市集替您在日本的网站下单，商品由站点上的卖家出售。下单前请花一分钟看看这几点。</p>
<h2>商品</h2>
<ul>
  <li>二手商品以卖家的文字和图片为准，轻微使用痕迹不属于质量问题。</li>
  <li>页面上的中文由翻译得来，尺码、型号等请以日文原文为准。</li>
  <li>同一件商品可能同时被其他人买下。抢购失败时，款项原路退回。</li>
</ul>
<h2>下单以后</h2>
<ol>
  <li>付款后我们会尽快向卖家下单，通常在24小时内完成。</li>
  <li>卖家把商品寄到东京仓，一般需要${daysToWarehouse}。</li>
  <li>入库后您可以查看入库快照，把几个订单合单寄回国。</li>
</ol>
<h2>取消和退货</h2>
<p>向卖家下单之前，可以在订单详情里申请退款。下单之后能否取消由卖家决定；个人卖家的商品发货后通常不支持退货。</p>
<div class="note">仓库免费保管<strong>${storageText}</strong>。到期还没有提交发货的商品视为放弃，不再寄出，也不退款。</div>
<p><a href="/Help/price">看看有哪些费用</a></p>`,
}
