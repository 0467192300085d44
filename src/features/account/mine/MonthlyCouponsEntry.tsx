import { ChevronRight } from 'lucide-react'
import { openMembershipPage } from '~/features/membership/openers'
import './monthlyCoupons.css'

/** Leads to the coupons that members get each month. */
export const MonthlyCouponsEntry = () => (
  <button
    className="-top-47 absolute right-15 flex h-47 min-w-121 items-center gap-6 rounded-t-9 bg-linear-to-r from-[#7a3bf0] to-[#b04cf5] pl-10 text-white active:opacity-80"
    onClick={() => openMembershipPage()}
  >
    <span className="grid flex-1 justify-items-start gap-2">
      <em className="font-bold text-13 leading-15">会员专享</em>
      <span className="flex items-center whitespace-nowrap text-11 text-white/85 leading-13">
        月月大额券
        <ChevronRight className="-mr-2" size={11} strokeWidth={2} aria-hidden />
      </span>
    </span>
    <span className="monthly-coupons-badge mr-8 grid min-h-30 min-w-30 place-items-center whitespace-pre rounded-6 px-3 bg-yellow font-semibold text-11 text-ink leading-13">
      {'立即\n领取'}
    </span>
  </button>
)
