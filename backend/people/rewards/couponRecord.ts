import { couponTypes, freightCoupons, type UserCoupon } from '../../../src/api/rewards/userCoupon.ts'
import type { Coupon } from '../../catalogue/prices/coupons.ts'
import { inYen, yenDigits } from '../../catalogue/prices/money.ts'
import { dateText } from '../../catalogue/time.ts'
import type { JsonOf } from '../../endpoint.ts'
import { urgent } from '../messages/message.ts'
import { canUse, couponEndsAt, type OwnedCoupon } from './coupons.ts'

const conditionsOf = ({ minimum, place, goesFor, value, unit, isForPacking }: Coupon) =>
  goesFor === 'points'
    ? `可兑换为${value}积分，支付国际运费时使用`
    : [
        minimum ? `${goesFor === 'shipping' ? '国际运费' : ''}满${inYen(minimum)}可用` : '无门槛',
        place ? `仅限${place.name}` : '',
        isForPacking
          ? '支付国际运费时免加固费'
          : goesFor === 'shipping'
            ? '支付国际运费时使用'
            : unit === '折'
              ? '抵扣手续费'
              : '',
      ]
        .filter(Boolean)
        .join('，')

const kinds = { goods: '满减券', shipping: '运费券', speed: '秒切券', points: '积分券' }
const types = {
  goods: couponTypes.cash,
  shipping: couponTypes.cash,
  speed: couponTypes.creditSecond,
  points: couponTypes.score,
}

/** The value of a coupon for cards and members' pages. They expect 0.85, and write it as 8.5折. */
export const cardValueOf = ({ unit, value }: Coupon) => String(unit === '折' ? value / 10 : value)

export const couponType = ({ unit, goesFor }: Coupon) => (unit === '折' ? couponTypes.discount : types[goesFor])

export function couponRecord(owned: OwnedCoupon): JsonOf<UserCoupon> {
  const { id, coupon, startsAt } = owned
  const { goesFor, name, unit, minimum, place, isForPacking } = coupon
  const value = String(coupon.value)
  const isShare = unit === '折'
  return {
    id,
    val: value,
    val_desc: isForPacking ? '免' : isShare ? value : yenDigits(coupon.value),
    unit,
    coupon_type_desc: isShare ? '手续费券' : kinds[goesFor],
    title: name,
    content: conditionsOf(coupon),
    use_time: `${dateText(startsAt)} 至 ${dateText(couponEndsAt(owned))}`,
    expire_cutdown: `${urgent(dateText(couponEndsAt(owned)))}到期`,
    can_use: canUse(owned),
    enable_use_score: goesFor === 'shipping' && !place,
    // A coupon for one shipping method can't be combined with points.
    org_coupon_type: goesFor === 'shipping' ? freightCoupons.usual : undefined,
    order_min_price_jp: minimum,
    coupon_type: couponType(coupon),
  }
}
