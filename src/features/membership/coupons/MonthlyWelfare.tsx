import { observer } from 'mobx-react-lite'
import { runIfLoggedIn } from '~/navigation/signInGuard'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { MemberCouponCard } from './MemberCouponCard'
import type { MonthlyCoupons } from './MonthlyCoupons'

interface MonthlyWelfareProps {
  coupons: MonthlyCoupons
  level: number
  isMember: boolean
}

export const MonthlyWelfare = observer(function MonthlyWelfare({ coupons, level, isMember }: MonthlyWelfareProps) {
  return (
    <Section>
      <SectionHeader title="每月会员专属福利" />
      <p className="mt-2 text-12 text-slate tabular-nums">
        {isMember
          ? `Lv ${level}本月福利 ${coupons.total} 张，已领取 ${coupons.takenCount} 张`
          : `首个订单买下后，每月可领取 ${coupons.total} 张`}
      </p>
      <ul className="-mx-15 mt-12 flex gap-8 sideways px-15">
        {coupons.offers.flatMap((offer) =>
          Array.from({ length: offer.cnt }, (_, copy) => (
            <MemberCouponCard
              key={`${offer.id}/${copy}`}
              offer={offer}
              isTaken={coupons.isTaken(offer, copy)}
              onClaim={isMember && (() => runIfLoggedIn(() => coupons.claim(offer, copy)))}
            />
          )),
        )}
      </ul>
    </Section>
  )
})
