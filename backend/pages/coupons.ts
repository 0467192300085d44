import { couponRush } from './home/offers.ts'
import { heading, sheet } from './parts/cards.ts'
import type { MakePage } from './parts/page.ts'

/** All coupons that can be had today: at any time, and in rounds. */
const coupons: MakePage = () => ({
  title: '领券中心',
  cards: [
    ...sheet(heading('今日可领'), {
      type: 'coupon_recommend',
      conf: {
        bg_model: 'v1',
        padding_left: 30,
        padding_right: 30,
        box_radius: 24,
        box_color: '#fff7cf',
        box_padding_top: 16,
        need_recommend_conf: 1,
      },
    }),
    ...couponRush(),
  ],
})
export default coupons
