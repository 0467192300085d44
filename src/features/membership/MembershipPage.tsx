import { observer } from 'mobx-react-lite'
import { useLink, usePageState } from '~/navigation/LayersView'
import { Page } from '~/ui/layout/Page'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { useAutoRefresh } from '~/ui/state/hooks/useAutoRefresh'
import { QueryView } from '~/ui/state/QueryView'
import { vipLevelStyle } from '~/ui/vip/vipLevelStyle'
import { ActiveValueRecords } from './ActiveValueRecords'
import { MonthlyWelfare } from './coupons/MonthlyWelfare'
import { LevelCarousel } from './levels/LevelCarousel'
import { LevelLadder } from './levels/LevelLadder'
import { Membership } from './Membership'
import { AllPrivileges, NewPrivileges } from './Privileges'

export default observer(function MembershipPage() {
  const membership = usePageState(() => new Membership())
  const { config, selected, ownLevel, records } = membership
  const level = selected?.level ?? ownLevel
  useAutoRefresh(records.request, membership.catchUp)
  useLink('vo://mall/vip_detail')
  return (
    <Page background="bg-ground" className="isolate">
      <TitleBar transparent title="会员中心" />
      <Sky level={membership.isLevelKnown ? level : undefined} />
      <div className="h-[calc(env(safe-area-inset-top)+44px)]" />
      <QueryView query={config} sample={membership.sample}>
        {(vip) => (
          <>
            <LevelCarousel membership={membership} config={vip} />
            <Section className="mt-0! overflow-clip">
              <LevelLadder membership={membership} />
              <NewPrivileges config={vip} level={level} />
            </Section>
            <MonthlyWelfare coupons={vip.coupons} level={ownLevel} />
            <AllPrivileges config={vip} level={level} />
            <ActiveValueRecords records={records} />
          </>
        )}
      </QueryView>
    </Page>
  )
})

const bands = [1, 4, 7, 10].map(vipLevelStyle)

const Sky = ({ level }: { level?: number }) =>
  bands.map((levelStyle) => (
    <i
      key={levelStyle.sky}
      className={`-z-1 absolute inset-x-0 top-0 h-260 transition-opacity duration-300 ${level && levelStyle === vipLevelStyle(level) ? '' : 'opacity-0'}`}
      style={{ background: `linear-gradient(${levelStyle.sky}, var(--color-ground))` }}
    />
  ))
