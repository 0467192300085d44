import type { ReactNode } from 'react'
import type { UserCoupon } from '~/api/rewards/userCoupon'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { HelpButton } from '~/ui/layout/facts/Fact'
import { CouponValue } from './CouponValue'

interface TicketProps {
  coupon: UserCoupon
  grey?: boolean
  children?: ReactNode
}

export const Ticket = ({ coupon, grey, children }: TicketProps) => (
  <article className={`mt-8 drop-shadow-[0_2px_6px_rgb(25_25_25/0.05)] ${grey ? 'text-slate' : ''}`}>
    <div className="relative grid grid-cols-[108px_minmax(0,1fr)] rounded-16 bg-white torn-down-108">
      <div className="flex flex-col items-center justify-center gap-4 border-line border-r border-dashed px-10 py-15 text-center">
        <p
          className={`flex flex-wrap items-baseline justify-center font-digit font-semibold gap-y-4 text-[22px] leading-none tabular-nums ${grey ? '' : 'text-green'}`}
        >
          <CouponValue coupon={coupon} />
        </p>
        <p className="text-12 text-slate">{coupon.coupon_type_desc}</p>
      </div>
      <div className="flex min-w-0 flex-col gap-3 py-12 pr-15 pl-14">
        <h2 className="truncate font-semibold text-16">{coupon.title}</h2>
        <div className="flex justify-between gap-8 text-12 text-slate leading-17">
          <p>{coupon.content}</p>
          <HelpButton label={coupon.title} help={() => explain(coupon)} />
        </div>
        <Stacking coupon={coupon} grey={grey} />
        <div className="mt-auto flex min-h-32 flex-wrap items-center justify-end gap-x-8 gap-y-4 pt-3">
          <p className="min-w-0 flex-[1_1_6em] text-12 text-slate leading-17 tabular-nums">{wholeDates(coupon.use_time)}</p>
          {children}
        </div>
      </div>
    </div>
  </article>
)

/** Joins the parts of dates, so that no line breaks within one. */
const wholeDates = (text: string) => text.replaceAll('-', '-\u2060')

const explain = ({ title, content }: UserCoupon) => showConfirmDialog({ title, content, cancelText: '关闭', confirmText: '了解' })

function Stacking({ coupon: { enable_use_score, org_coupon_type }, grey }: TicketProps) {
  if (enable_use_score) return <p className={`text-12 ${grey ? '' : 'text-green'}`}>可与积分叠加使用</p>
  return org_coupon_type && <p className="text-12 text-slate">不可与积分叠加使用</p>
}
