import { rewardNeeds } from '../../../src/api/posts/codes.ts'
import { checkInRewards } from '../../catalogue/activities/checkIn.ts'
import { pointsEndSoon, pointsFor, pointsLast, yenForPoint } from '../../catalogue/activities/pointsFor.ts'
import { friendsPerDay } from '../../people/activities/invitations.ts'
import { noticePrice } from '../../people/lists/subscriptions.ts'
import { maxPoints } from '../../people/orders/shipping/freight.ts'
import { linkRows, rows, section } from '../parts.ts'
import type { WebPage } from '../shell.ts'

const daily = checkInRewards.filter((reward) => reward !== 'coupon')
const postConditions = `满${rewardNeeds.letters}字、${rewardNeeds.pictures}张图片、1个话题或关键词`
const gain = (points: number | string) => `<span class="green">+${points}</span>`

export const scoreRules: WebPage = {
  title: '积分规则',
  body: [
    section(
      '怎么获得',
      rows([
        ['每日签到，连续签到更多', gain(`${Math.min(...daily)}～${Math.max(...daily)}`)],
        [`订单完成，每消费${yenForPoint}日元`, gain(1)],
        [`发布晒单<small>${postConditions}</small>`, gain(pointsFor.post)],
        ['好友填写您的邀请码', gain(pointsFor.friend)],
        [`好友接受柚子市场的邀请<small>每天最多${friendsPerDay}位</small>`, gain(pointsFor.friend)],
        ['首次上传身份证照片', gain(pointsFor.identity)],
      ]),
    ),
    section(
      '怎么使用',
      rows([
        [`抵扣国际运费<small>每单最多${maxPoints}积分</small>`, '1积分＝1日元'],
        ['新品上新通知', `每次${noticePrice}积分`],
      ]),
    ),
    section(`有效期${pointsLast}天`, `<p>到期前${pointsEndSoon}天，“我的积分”会提醒您。</p>`),
    linkRows({ 查看我的积分: 'vo://mall/points_list' }),
  ].join(''),
}
