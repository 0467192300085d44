import { observer } from 'mobx-react-lite'
import type { CardCouponItem } from '~/api/coupons'
import { TearLine } from '~/ui/art/marks'
import { textSize } from '../units'
import { type CouponState, couponState } from './cardCoupons'
import { couponScopeText, couponThresholdLabel, couponUnitText, couponValueText } from './texts'

/** Whatever the back end gives no colour takes the red of the shop. */
export interface TicketColors {
  coupon_tag_color?: string
  coupon_tag_bg_color?: string
  coupon_price_color?: string
  coupon_desc_color?: string
  coupon_tip_color?: string
  coupon_btn_bg_color?: string
  coupon_btn_color?: string
}

interface CouponTicketProps {
  coupon: CardCouponItem
  colors: TicketColors
  onClaim: () => void
}

const buttonTexts: Record<CouponState, string> = { claimable: '立即领取', soldOut: '已抢光', claimed: '已领取' }

/** A coupon to tear off: what it is worth above the line, and the button that takes it below. */
export const CouponTicket = observer(function CouponTicket({ coupon, colors, onClaim }: CouponTicketProps) {
  const state = couponState(coupon)
  return (
    <li className="flex h-120 w-102 shrink-0 flex-col text-10 leading-none">
      <div
        className="flex h-80 flex-col items-center rounded-t-[5px] bg-white text-red"
        style={{ color: colors.coupon_desc_color }}
      >
        <b
          className="rounded-b-6 bg-[#ffeaea] px-5 py-4 font-medium text-red empty:invisible"
          style={{ color: colors.coupon_tag_color, backgroundColor: colors.coupon_tag_bg_color }}
        >
          {coupon.coupon_classification}
        </b>
        <p
          className="mt-6 whitespace-nowrap font-digit font-semibold text-20 text-red"
          style={{ color: colors.coupon_price_color }}
        >
          {couponValueText(coupon)}
          <span className="font-semibold text-12">{couponUnitText(coupon)}</span>
        </p>
        <p className="mt-5 whitespace-nowrap font-semibold">{couponThresholdLabel(coupon)}</p>
        <FittedLine className="mt-3 font-medium text-slate" color={colors.coupon_tip_color} text={couponScopeText(coupon)} />
      </div>
      <TearLine height={6} />
      <div className="flex flex-1 justify-center rounded-b-[5px] bg-white pt-5">
        <button
          className="relative h-20 rounded-[2px] bg-red px-11 font-semibold text-11 text-white transition-opacity before:absolute before:-inset-x-12 before:-inset-y-9 active:opacity-70 disabled:opacity-50"
          style={{ color: colors.coupon_btn_color, backgroundColor: colors.coupon_btn_bg_color }}
          disabled={state !== 'claimable'}
          onClick={onClaim}
        >
          {buttonTexts[state]}
        </button>
      </div>
    </li>
  )
})

/** As large as the ticket's width allows, up to the size of the lines above it. */
function FittedLine({ text, color, className }: { text: string; color?: string; className: string }) {
  const width = [...text].reduce((sum, letter) => sum + (letter > '\u2e80' ? 1 : 0.6), 0)
  return (
    <p className={`whitespace-nowrap ${className}`} style={{ color, fontSize: textSize(Math.min(10, 96 / width)) }}>
      {text}
    </p>
  )
}
