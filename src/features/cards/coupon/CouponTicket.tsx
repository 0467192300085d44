import { observer } from 'mobx-react-lite'
import { type CardCouponItem, couponThresholdLabel } from '~/api/rewards/coupons'
import { type CouponState, couponState } from './cardCoupons'
import { couponScopeText, couponUnitText, couponValueText } from './texts'

/** The app's own colours replace those that the back end doesn't send. */
interface TicketColors {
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

export const CouponTicket = observer(function CouponTicket({ coupon, colors, onClaim }: CouponTicketProps) {
  const state = couponState(coupon)
  const { coupon_btn_color: ink, coupon_btn_bg_color: background } = colors
  return (
    <li className="flex min-w-[max(calc(var(--spacing)*108),30%)] shrink-0 flex-col items-center whitespace-nowrap rounded-12 bg-white px-8 text-12 text-slate leading-17 torn-across-44">
      <b
        className="mt-8 rounded-6 px-6 py-1 font-normal text-ink empty:invisible"
        style={{ color: colors.coupon_tag_color, backgroundColor: colors.coupon_tag_bg_color }}
      >
        {coupon.coupon_classification}
      </b>
      <p className="font-semibold text-green" style={{ color: colors.coupon_price_color }}>
        <b className="font-digit text-24 leading-30">{couponValueText(coupon)}</b>
        <small className="ml-1 text-12">{couponUnitText(coupon)}</small>
      </p>
      <p style={{ color: colors.coupon_desc_color }}>{couponThresholdLabel(coupon)}</p>
      <p style={{ color: colors.coupon_tip_color }}>{couponScopeText(coupon)}</p>
      <div className="mt-8 grid h-44 w-full place-items-center border-line border-t border-dashed">
        <button
          className="tap-margin-12/10 h-24 rounded-full bg-ink/6 px-10 font-medium text-12 text-ink transition-opacity active:opacity-70 disabled:opacity-50"
          // The back end's colours only count together, since one alone may not be readable.
          style={ink && background ? { color: ink, backgroundColor: background } : undefined}
          disabled={state !== 'claimable'}
          onClick={onClaim}
        >
          {buttonTexts[state]}
        </button>
      </div>
    </li>
  )
})
