import dayjs from 'dayjs'
import type { UserCoupon } from '../../src/api/userCoupon.ts'
import { yenText } from '../catalogue/money.ts'
import type { Sent } from '../family.ts'
import { endsAt, type KeptCoupon } from './coupons.ts'

const conditionsOf = ({ coupon: { minimum, place, goesFor } }: KeptCoupon) =>
  [
    minimum ? `满${yenText(minimum)}日元可用` : '无门槛',
    place ? `仅限${place.name}` : '',
    goesFor === 'shipping' ? '支付国际运费时使用' : '',
  ]
    .filter(Boolean)
    .join('，')

/** A coupon as everybody who shows it to its owner reads it. */
export function couponRecord(kept: KeptCoupon): Sent<UserCoupon> {
  const { id, coupon, takenAt, usedFor } = kept
  const value = String(coupon.value)
  const date = (moment: number) => dayjs(moment).format('YYYY.MM.DD')
  return {
    id,
    val: value,
    val_desc: coupon.unit === '折' ? value : yenText(coupon.value),
    unit: coupon.unit,
    coupon_type_desc: coupon.name,
    title: coupon.name,
    content: conditionsOf(kept),
    use_time: `${date(takenAt)}-${date(endsAt(kept))}`,
    expire_cutdown: `<span style="color:#ea4141">${date(endsAt(kept))}</span>到期`,
    can_use: !usedFor,
    enable_use_score: Number(coupon.goesFor === 'shipping'),
    order_min_price_jp: coupon.minimum,
    coupon_type: coupon.goesFor === 'speed' ? 10 : coupon.unit === '折' ? 3 : 1,
  }
}
