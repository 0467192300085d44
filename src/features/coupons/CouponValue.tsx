import { CouponType, type UserCoupon } from '~/api/rewards/userCoupon'

/** What a coupon is worth: so many yen, a rate, something that is free with it, or being bought for first. The text around it says how large. */
export const CouponValue = ({ coupon: { coupon_type, val_desc } }: { coupon: UserCoupon }) =>
  coupon_type === CouponType.creditSecond ? (
    '秒切券'
  ) : (
    <>
      <span>{val_desc}</span>
      {/\d/.test(val_desc) && (
        <small className="ml-2 font-sans text-[0.54em]">{coupon_type === CouponType.discount ? '折' : '日元'}</small>
      )}
    </>
  )
