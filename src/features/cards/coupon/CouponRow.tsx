import { observer } from 'mobx-react-lite'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { cardCoupons } from './cardCoupons'
import { type CouponGroup, type CouponGroupEntry, currentStatus, grabButton } from './couponGroup'
import { couponWords } from './texts'

interface CouponRowProps {
  group: CouponGroup
  entry: CouponGroupEntry
  color?: string
  bg_color?: string
  onClaim: () => void
}

export const CouponRow = observer(function CouponRow({ group, entry, color, bg_color, onClaim }: CouponRowProps) {
  const status = currentStatus(group)
  const coupon = cardCoupons.find(entry.coupon_id)
  const { text, isPast } = grabButton(status, coupon)
  return (
    <li
      className="relative mx-15 mb-6 flex items-center justify-end pr-13"
      style={{ aspectRatio: entry.coupon_img_scale ?? 4.863 }}
    >
      <RetryNetworkImage className="absolute inset-0 size-full object-fill" imageUrl={entry.coupon_img} />
      <button
        className={`relative size-57 whitespace-pre rounded-full font-bold text-[15px] leading-none transition-opacity active:opacity-80 ${isPast ? 'opacity-60' : ''}`}
        style={{ color, backgroundColor: bg_color }}
        disabled={status !== 'ing'}
        onClick={onClaim}
      >
        {text}
        {coupon && <span className="sr-only">：{couponWords(coupon)}</span>}
      </button>
    </li>
  )
})
