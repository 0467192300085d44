import { observer } from 'mobx-react-lite'
import { runIfLoggedIn } from '~/navigation/signInGuard'
import { reportFailedReload } from '~/stores/reloads'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { useAppEvents } from '~/ui/state/hooks/useAppEvents'
import { MemberCouponCard } from './MemberCouponCard'
import type { MonthlyCoupons } from './MonthlyCoupons'

interface MonthlyWelfareProps {
  coupons: MonthlyCoupons
  level: number
}

export const MonthlyWelfare = observer(function MonthlyWelfare({ coupons, level }: MonthlyWelfareProps) {
  useAppEvents(() => coupons.refresh().catch(reportFailedReload), 'coupon')
  return (
    <Section>
      <SectionHeader title="每月会员专属福利" />
      <p className="mt-2 text-12 text-slate tabular-nums">
        {`Lv ${level}本月福利 ${coupons.total} 张，已领取 ${coupons.takenCount} 张`}
      </p>
      <ul className="-mx-15 mt-12 flex gap-8 sideways px-15">
        {coupons.offers.flatMap((offer) =>
          Array.from({ length: offer.cnt }, (_, copy) => (
            <MemberCouponCard
              key={`${offer.id}/${copy}`}
              offer={offer}
              isTaken={coupons.isTaken(offer, copy)}
              onClaim={() => runIfLoggedIn(() => coupons.claim(offer, copy))}
            />
          )),
        )}
      </ul>
    </Section>
  )
})
