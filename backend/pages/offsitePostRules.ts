import { pointsFor } from '../catalogue/activities/pointsFor.ts'
import { article } from './parts/article.ts'

export default article('站外晒单怎么参加', {
  积分规则: `微博、小红书、哔哩哔哩、贴吧和其他平台都可以。审核通过得${pointsFor.post}积分，每笔订单可得一次；站内晒单已经得过积分的订单，不再重复发放。`,
  不计入的情况: '审核前删除、设为仅自己可见，或同一订单在同一平台重复晒单。',
})
