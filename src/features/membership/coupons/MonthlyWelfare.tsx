import { observer } from 'mobx-react-lite'
import { runIfLoggedIn } from '~/features/signin/guard'
import { vipLevelStyle } from '~/ui/vip/vipLevelStyle'
import { MemberCouponCard } from './MemberCouponCard'
import type { MonthlyCoupons } from './MonthlyCoupons'

/** The coupons that a member of this level gets each month. */
export const MonthlyWelfare = observer(function MonthlyWelfare({ coupons, level }: { coupons: MonthlyCoupons; level: number }) {
  const look = vipLevelStyle(level)
  return (
    <section className="rounded-t-[20px] pt-21 pb-40 text-center" style={{ background: look.welfare }}>
      <h2 className="font-semibold text-18" style={{ color: look.title }}>
        每月会员专属福利
      </h2>
      <p className="mt-5 font-medium text-13 tabular-nums" style={{ color: look.welfareSummary }}>
        {`Lv ${level} 本月福利 ${coupons.total} 张，已领取 ${coupons.takenCount} 张`}
      </p>
      <ul className="[scrollbar-width:none] mt-15 flex gap-12 overflow-x-auto px-20">
        {coupons.offers.flatMap((offer) =>
          Array.from({ length: offer.cnt }, (_, copy) => (
            <MemberCouponCard
              key={`${offer.id}/${copy}`}
              look={look}
              offer={offer}
              isTaken={coupons.isTaken(offer, copy)}
              onClaim={() => runIfLoggedIn(() => coupons.claim(offer, copy))}
            />
          )),
        )}
      </ul>
    </section>
  )
})
