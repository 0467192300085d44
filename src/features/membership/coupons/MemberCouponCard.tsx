import type { VipLevelStyle } from '~/ui/vip/vipLevelStyle'
import { conditionsOf, worthOf } from './couponTexts'
import type { MonthlyCoupon } from './MonthlyCoupons'

interface MemberCouponCardProps {
  /** The colours of the user's level. */
  look: VipLevelStyle
  offer: MonthlyCoupon
  isTaken: boolean
  onClaim: () => void
}

/** One copy of a monthly coupon, with the button that takes it. */
export function MemberCouponCard({ look, offer, isTaken, onClaim }: MemberCouponCardProps) {
  const [figure, unit] = worthOf(offer)
  return (
    <li
      className="relative flex h-146 w-123 shrink-0 flex-col overflow-hidden rounded-[4px] px-5 pt-22 pb-12 text-white"
      style={{ background: look.couponCard }}
    >
      <span
        className="absolute top-0 left-0 h-19 rounded-br-9 px-6 font-medium text-12 leading-19"
        style={{ background: look.couponTag }}
      >
        {offer.coupon_info?.coupon_type_desc}
      </span>
      <b className="font-digit text-[25px] leading-32">
        {figure}
        <small className="ml-1 font-sans text-15">{unit}</small>
      </b>
      <p className="whitespace-pre-line font-medium text-12 leading-16">{conditionsOf(offer).join('\n')}</p>
      <button
        className={`relative mx-7 mt-auto h-26 shrink-0 rounded-full bg-white font-bold text-12 before:absolute before:-inset-8 active:opacity-80 ${isTaken ? 'opacity-50' : ''}`}
        style={{ color: look.couponTag }}
        onClick={onClaim}
      >
        {isTaken ? '已领取' : '立即领取'}
      </button>
    </li>
  )
}
