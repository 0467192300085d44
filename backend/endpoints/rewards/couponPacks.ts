import type * as api from '../../../src/api/rewards/couponPacks.ts'
import { pageOf } from '../../catalogue/lists.ts'
import { exchangeRate, inYen, toYuan } from '../../catalogue/prices/money.ts'
import { dateText, fullTimeText } from '../../catalogue/time.ts'
import type { Endpoints, FieldsOf, JsonOf, ResponseOf } from '../../endpoint.ts'
import { couponRecord } from '../../people/rewards/couponRecord.ts'
import { couponEndsAt, couponStateOf } from '../../people/rewards/coupons.ts'
import { type Pack, packsOf } from '../../people/rewards/packs.ts'

const grey = '#6e6e6e'

function couponUseRecord({ coupons }: Pack): JsonOf<api.CouponPack> {
  const states = coupons.map(couponStateOf)
  if (states.includes('unused'))
    return { use_status_text: states.includes('used') ? '使用中' : '未使用', use_status_color: '#137c4a' }
  return { use_status_text: states.includes('expired') ? '已过期' : '已用完', use_status_color: grey }
}

function packRecord(pack: Pack): JsonOf<api.CouponPack> {
  const { title, price, coupons } = pack
  const [first] = coupons
  return {
    id: Number(first?.id),
    order_sn: `QB${first?.id}`,
    bundle_title: title,
    coupon_card_list: coupons.map((owned): JsonOf<api.PackCoupon> => {
      const { val_desc, unit, content } = couponRecord(owned)
      return {
        title: `${val_desc}${unit}`,
        content,
        quantity_text: 'x1',
        valid_period_text: `${dateText(couponEndsAt(owned))}前`,
      }
    }),
    coupon_total_count: coupons.length,
    used_coupon_count: coupons.filter((owned) => couponStateOf(owned) === 'used').length,
    pay_time_text: fullTimeText(first?.startsAt ?? 0),
    pay_amount_jp_text: inYen(price),
    pay_amount_rmb_text: `${toYuan(price).toFixed(2)}元`,
    balance_deduct_jp_text: '0日元',
    exchange_rate_text: String(exchangeRate),
    ...couponUseRecord(pack),
  }
}

export const couponPacks: Endpoints = {
  '/Coupon/getBundleOrderList': (
    { page, count }: FieldsOf<typeof api.getBundleOrderList>,
    { user },
  ): ResponseOf<typeof api.couponGetBundleOrderList> => {
    const packs = packsOf(user)
    const size = Number(count) || 10
    return {
      list: pageOf(packs, page, size).list.map(packRecord),
      total_count: packs.length,
      total_page: Math.ceil(packs.length / size),
    }
  },
}
