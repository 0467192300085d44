import { couponTypes, type UserCoupon } from '~/api/rewards/userCoupon'

export const CouponValue = ({ coupon: { coupon_type, val_desc } }: { coupon: UserCoupon }) =>
  coupon_type === couponTypes.creditSecond ? (
    '秒切券'
  ) : (
    <>
      <span>{val_desc}</span>
      {/\d/.test(val_desc) && (
        <small className="ml-2 font-sans text-[0.55em]">{coupon_type === couponTypes.discount ? '折' : '日元'}</small>
      )}
    </>
  )
