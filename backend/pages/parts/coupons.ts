import { rushRound } from '../../catalogue/coupons.ts'
import type { CardData } from './page.ts'
import { momentText } from './time.ts'

/** The rounds in which coupons are given away, from the one before this to two after it. */
const rushGroups = () =>
  [-1, 0, 1, 2].map(rushRound).map(({ from, until, coupons }, round) => ({
    group_start_time: momentText(from),
    group_end_time: momentText(until),
    coupon_group: coupons.map(({ id }, place) => ({
      coupon_id: id,
      coupon_img: `/picture/ticket-${place}.svg`,
      coupon_img_scale: String(730 / 150),
      material_item_id: `${round}-${place}`,
    })),
  }))

const box = { padding_left: 30, padding_right: 30, box_radius: 18, box_padding_top: 12 }

/** Coupons to take: chosen by the page's editors, by the back end, and in rounds. */
export const couponCards = (): CardData[] => [
  {
    type: 'coupon_recommend',
    conf: {
      ...box,
      bg_model: 'v1',
      bg_height: 200,
      padding_bottom: 20,
      box_color: '#ffe1e1',
      coupon_ids: '1001\n1002\n1003\n1005\n1004',
    },
  },
  {
    type: 'coupon_recommend',
    conf: {
      ...box,
      bg_model: 'v2',
      bg_color: '#ffd968',
      bg_img_scale: 3,
      padding_top: 20,
      padding_bottom: 20,
      box_color: '#fff3c4',
      need_recommend_conf: 1,
    },
  },
  {
    type: 'grab_coupon',
    conf: {
      bg_color: '#ffe9e2',
      nav_height: '156',
      nav_item_radius: 'v1',
      nav_item_bg_color: '#ffffff',
      nav_item_color: '#b0573f',
      nav_item_act_bg_color: '#ea4141',
      nav_item_act_color: '#ffffff',
      btn_bg_color: '#ea4141',
      btn_color: '#ffffff',
    },
    list: rushGroups(),
  },
]
