import { checkInRewards } from '../../catalogue/activities/checkIn.ts'
import { pointsFor } from '../../catalogue/activities/pointsFor.ts'
import { noticePrice } from '../../people/lists/subscriptions.ts'
import { mostPoints } from '../../people/orders/shipping/freight.ts'
import type { WebPage } from '../shell.ts'

/** What a check-in can bring. */
const points = checkInRewards.filter((reward) => reward !== 'coupon')

export const scoreRules: WebPage = {
  title: '积分规则',
  body: `
<h1>积分规则</h1>
<h2>怎么获得</h2>
<table>
  <tr><th>行为</th><th>积分</th></tr>
  <tr><td>每日签到，连续签到更多</td><td>+${Math.min(...points)}～${Math.max(...points)}</td></tr>
  <tr><td>订单完成，每消费100日元</td><td>+1</td></tr>
  <tr><td>发布晒单并通过审核</td><td>+${pointsFor.post}</td></tr>
  <tr><td>好友接受您的邀请</td><td>+${pointsFor.friend}</td></tr>
</table>
<h2>怎么使用</h2>
<ul>
  <li>支付国际运费时抵扣，1积分抵1日元，每单最多使用${mostPoints}积分。</li>
  <li>订阅新品后，每次上新通知使用${noticePrice}积分。</li>
  <li>在积分商城兑换礼品，兑换后不能退回。</li>
</ul>
<h2>有效期</h2>
<p>积分自获得之日起一年内有效，到期前30天会在“我的积分”里提醒您。</p>
<p><a href="vo://mall/points_list">查看我的积分</a></p>`,
}
