import { checkInRewards } from '../../catalogue/activities/checkIn.ts'
import { checkInCoupon } from '../../catalogue/prices/coupons.ts'
import { inYen } from '../../catalogue/prices/money.ts'
import { bulletList, iconImage, section } from '../parts.ts'
import type { WebPage } from '../shell.ts'

const days = checkInRewards.map((reward, index) => {
  const [icon, words] = reward === 'coupon' ? ['1f381', '礼券'] : ['1fa99', `+${reward}`]
  return `<li>${iconImage(icon)}<strong>${words}</strong><small>第${index + 1}天</small></li>`
})

export const checkInRules: WebPage = {
  title: '每日签到规则',
  body: [
    section(
      `连续签到${days.length}天为一轮`,
      `<ol class="days">${days.join('')}</ol>
<small>第${days.length}天的礼券是${inYen(checkInCoupon.value)}${checkInCoupon.name}券。</small>`,
    ),
    section(
      '',
      bulletList([
        '每天可以签到一次，奖励立即到账。',
        `漏签一天，就从第1天重新开始。签满${days.length}天后，也从第1天开始新的一轮。`,
        '积分和券在<a href="vo://mall/points_list">我的积分</a>和<a href="vo://mall/coupon_list">我的优惠券</a>里查看。',
      ]),
    ),
  ].join(''),
}
