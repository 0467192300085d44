import type { Goods } from '../../catalogue/goods.ts'
import { goodsLink } from '../../catalogue/records.ts'
import { ago } from '../../catalogue/time.ts'
import type { Shopper } from '../../market.ts'
import { favouritesOf } from '../lists/favourites.ts'
import { expiringPoints } from '../rewards/points.ts'
import { type Message, messagePictureUrl, urgent } from './message.ts'

const almostGone = ({ pid, pictures, stock, nameZh }: Goods): Message => ({
  title: '收藏的商品快卖完了',
  img: pictures[0],
  content: `${urgent(`仅剩${stock}件`)}，${nameZh}`,
  action: goodsLink(pid),
  at: ago(0, 22),
})

export function serviceNotes(shopper: Shopper): Message[] {
  const scarce = favouritesOf(shopper).goods.latestFirst.find(({ value }) => value.stock > 0 && value.stock < 4)?.value
  const { amount, date } = expiringPoints(shopper)
  return [
    ...(scarce ? [almostGone(scarce)] : []),
    {
      title: '积分快到期了',
      img: messagePictureUrl('1fa99-studio'),
      content: `${amount}积分将于${date}到期，寄包裹时可以抵扣国际运费。`,
      action: 'vo://mall/points_list',
      at: ago(1, 130),
    },
    {
      title: '客服回复了您的咨询',
      img: messagePictureUrl('1f3a7-studio'),
      content: `<p>您好，您问到的相机属于普通货物，可以走空运专线。</p>
<p>镜头里没有电池，不需要额外申报；单独的锂电池和充电宝不能国际运输，请不要一起购买。</p>
<p>还有疑问的话，<a href="vo://mall/customer_service">点这里继续咨询</a>。</p>`,
      at: ago(6, 50),
    },
    {
      title: '实名认证已通过',
      img: messagePictureUrl('1faaa-studio'),
      content: '之后寄包裹时，会自动用这份信息清关。',
      at: ago(118),
    },
  ]
}
