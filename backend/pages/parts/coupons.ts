import { couponRushRound } from '../../catalogue/prices/coupons.ts'
import { timeText } from '../../catalogue/time.ts'
import { drawingUrl } from '../../pictures/urls.ts'
import type { CardData } from './page.ts'

const rushGroups = () =>
  [-1, 0, 1, 2].map(couponRushRound).map(({ from, until, coupons }, round) => ({
    group_start_time: timeText(from),
    group_end_time: timeText(until),
    coupon_group: coupons.map(({ id }, index) => ({
      coupon_id: id,
      coupon_img: drawingUrl(`ticket-${index}`),
      coupon_img_scale: String(730 / 150),
      material_item_id: `${round}-${index}`,
    })),
  }))

const box = { padding_left: 30, padding_right: 30, box_radius: 18, box_padding_top: 12 }

/** Cards with coupons of all three kinds: chosen by the page's editors, chosen by the back end, and given away in rounds. */
export const couponCards = (): CardData[] => [
  {
    type: 'coupon_recommend',
    conf: {
      ...box,
      bg_height: 200,
      padding_bottom: 20,
      box_color: '#fff7cf',
      coupon_ids: '1001\n1002\n1003\n1005\n1004',
    },
  },
  {
    type: 'coupon_recommend',
    conf: {
      ...box,
      bg_model: 'v2',
      bg_color: '#f1f2f5',
      bg_img_scale: 3,
      padding_top: 20,
      padding_bottom: 20,
      box_color: '#fff7cf',
      need_recommend_conf: 1,
    },
  },
  {
    type: 'grab_coupon',
    conf: {
      bg_color: '#ffffff',
      nav_height: '156',
      nav_item_radius: 'v1',
      nav_item_bg_color: '#f7f7f9',
      nav_item_color: '#6e6e6e',
      nav_item_act_bg_color: '#191919',
      nav_item_act_color: '#ffffff',
      btn_bg_color: '#ffffff',
      btn_color: '#191919',
    },
    list: rushGroups(),
  },
]
