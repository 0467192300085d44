import { couponRush } from './home/offers.ts'
import { goodsPairs, heading, sheet } from './parts/cards.ts'
import { picker } from './parts/goods.ts'
import { page } from './parts/page.ts'

export default page('领券中心', () => [
  ...sheet(heading('今日可领'), {
    type: 'coupon_recommend',
    conf: {
      padding_left: 30,
      padding_right: 30,
      box_radius: 24,
      box_color: '#fff7cf',
      box_padding_top: 16,
      need_recommend_conf: 1,
    },
  }),
  ...couponRush(),
  heading('商品满3,000日元，可用“全站通用”券'),
  ...goodsPairs(picker().pick(8, ({ price, auction }) => price >= 3000 && price < 6000 && !auction)),
])
