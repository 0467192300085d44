import { Button } from '~/ui/input/Button'
import { conditionsOf, worthOf } from './couponTexts'
import type { MonthlyCoupon } from './MonthlyCoupons'

interface MemberCouponCardProps {
  offer: MonthlyCoupon
  isTaken: boolean
  onClaim: () => void
}

export function MemberCouponCard({ offer, isTaken, onClaim }: MemberCouponCardProps) {
  const [figure, unit] = worthOf(offer)
  return (
    <li className="flex min-w-126 shrink-0 flex-col items-center rounded-12 bg-mist px-8 pt-12 text-center text-12 text-slate torn-across-56">
      {offer.coupon_info?.coupon_type_desc}
      <p className={`my-4 font-semibold leading-28 ${isTaken ? '' : 'text-green'}`}>
        <b className="font-digit text-24 tabular-nums">{figure}</b>
        {unit && <small className="ml-2 text-13">{unit}</small>}
      </p>
      <p className="whitespace-pre-line leading-17">{conditionsOf(offer).join('\n')}</p>
      <div className="mt-auto w-full pt-10">
        <div className="grid h-56 place-items-center border-line border-t border-dashed">
          <Button
            variant={isTaken ? 'outline' : 'next'}
            size="small"
            className={isTaken ? 'text-slate' : 'bg-white'}
            onClick={onClaim}
          >
            {isTaken ? '已领取' : '立即领取'}
          </Button>
        </div>
      </div>
    </li>
  )
}
