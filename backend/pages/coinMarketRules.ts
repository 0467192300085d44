import { coinsForFriend, coinsForOrder } from '../people/activities/coins.ts'
import { friendsPerDay } from '../people/activities/invitations.ts'
import { article } from './parts/article.ts'

export default article('柚子市场规则', {
  怎样得到柚子币: `每完成一笔订单，得${coinsForOrder}枚：我们向卖家买下后到账，竞拍在得标后到账。\n每有一位好友接受邀请，得${coinsForFriend}枚，同时得到积分，每天最多${friendsPerDay}位。`,
  订单退款: '买下之前退款的订单，不会得到柚子币。',
  抽赏: '每次抽赏必中一件奖品。剩余的每一件奖品被抽中的机会相同，抽中的奖品不会放回，抽完为止。',
  发货: '选择收货地址后7个工作日内发货，免费寄到家。寄出后会通知您，也可以在“我的奖品”查看物流单号。',
  收货: '收到奖品后请确认收货。寄出7天后会自动确认。',
})
