import { checkInRewards } from '../../catalogue/activities/checkIn.ts'
import { checkInCoupon } from '../../catalogue/prices/coupons.ts'
import { inYen } from '../../catalogue/prices/money.ts'
import type { WebPage } from '../shell.ts'

const coupon = `${inYen(checkInCoupon.value)}${checkInCoupon.name}券`
const days = checkInRewards.map((reward, place) => [`第${place + 1}天`, reward === 'coupon' ? coupon : `${reward}积分`])

export const checkInRules: WebPage = {
  title: '签到规则',
  body: `
<h1>每日签到规则</h1>
<p>每天可以签到一次，连续签到七天为一轮。</p>
<table>
  <tr><th>连续签到</th><th>奖励</th></tr>
  ${days.map(([day, reward]) => `<tr><td>${day}</td><td>${reward}</td></tr>`).join('')}
</table>
<ul>
  <li>漏签一天，就从第1天重新开始；签满七天后，也从第1天开始新的一轮。</li>
  <li>奖励签到后立即到账，可在“我的积分”和“我的优惠券”中查看。</li>
</ul>`,
}
