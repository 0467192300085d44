import ticket from '@lobehub/fluent-emoji-3d/assets/1f39f-fe0f.webp'
import { ChevronRight } from 'lucide-react'
import { openMembershipPage } from '~/features/membership/openers'
import './beckon.css'

/** Users become members with their first order. */
export const MonthlyCouponsEntry = ({ isMember }: { isMember: boolean }) => (
  <button
    className="flex min-h-44 w-full flex-wrap items-center gap-x-6 border-line border-t py-9 text-left text-13 leading-20 active:opacity-60"
    onClick={() => openMembershipPage()}
  >
    <img src={ticket} alt="" className="size-20" />
    <span className="text-grape">会员专享</span> 月月大额券
    <span className="beckon -mr-4 ml-auto flex items-center text-12">
      {isMember ? '立即领取' : '下单后领取'}
      <ChevronRight className="text-ash" size={16} strokeWidth={1.5} aria-hidden />
    </span>
  </button>
)
