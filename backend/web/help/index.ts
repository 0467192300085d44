import type { WebPage } from '../shell.ts'

export const helpIndex: WebPage = {
  title: '帮助中心',
  body: `
<h1>帮助中心</h1>
<p class="quiet">从下单到收货，常见的问题都在这里。</p>
<h2>买之前</h2>
<div class="rows">
  <a href="/Help/buy">购物须知</a>
  <a href="/Help/price">费用说明</a>
  <a href="/Tools/calculator">费用计算器</a>
</div>
<h2>寄回国</h2>
<div class="rows">
  <a href="/Help/logistics">国际物流</a>
  <a href="/Help/logistics#embargo">违禁品列表</a>
</div>
<h2>积分和协议</h2>
<div class="rows">
  <a href="/Help/score">积分规则</a>
  <a href="/Help/serviceprotocol">用户服务协议</a>
  <a href="/Help/privacypolicy">隐私政策</a>
</div>
<h2>没有找到答案？</h2>
<div class="rows">
  <a href="vo://mall/customer_service">联系在线客服</a>
</div>`,
}
