import { observer } from 'mobx-react-lite'
import { usePageState } from '~/navigation/LayersView'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { LoadedView } from '~/ui/state/LoadedView'
import { vipLevelStyle } from '~/ui/vip/vipLevelStyle'
import { ActiveValueRecords } from './ActiveValueRecords'
import { MonthlyWelfare } from './coupons/MonthlyWelfare'
import { LevelArc } from './levels/LevelArc'
import { LevelCarousel } from './levels/LevelCarousel'
import { Membership } from './Membership'
import { AllPrivileges, NewPrivileges } from './Privileges'

/** The levels of membership: what each gives, how far the user is, and the coupons of this month. */
export default observer(function MembershipPage() {
  const membership = usePageState(() => new Membership())
  const { config, levels, selected, ownLevel, records } = membership
  const level = selected?.level ?? ownLevel
  const look = vipLevelStyle(level)
  return (
    <Page className="isolate">
      <TitleBar
        transparent
        title={<span className="opacity-0 transition-opacity group-data-scrolled/bar:opacity-100">会员中心</span>}
      />
      <LoadedView of={config} skeleton={<Skeleton level={level} />}>
        {(vip) => (
          <>
            <Sky level={level} />
            <div className="h-[calc(env(safe-area-inset-top)+44px)]" />
            <LevelCarousel membership={membership} config={vip} />
            <LevelArc levels={levels.map((record) => record.level)} selected={level} look={look} />
            <NewPrivileges config={vip} level={level} />
            <MonthlyWelfare coupons={vip.coupons} level={ownLevel} />
            <AllPrivileges config={vip} level={level} />
            <ActiveValueRecords records={records} look={look} />
          </>
        )}
      </LoadedView>
    </Page>
  )
})

const bands = [1, 4, 7, 10].map(vipLevelStyle)

/** The colours of the level behind the top of the page. Those of another level fade in. */
const Sky = ({ level }: { level: number }) =>
  bands.map((look) => (
    <i
      key={look.page}
      className={`-z-1 absolute inset-x-0 top-0 h-700 transition-opacity duration-300 ${look === vipLevelStyle(level) ? '' : 'opacity-0'}`}
      style={{ background: look.page }}
    />
  ))

/** The page opens in the colours that the user's level had when it was last asked for. */
const Skeleton = ({ level }: { level: number }) => (
  <>
    <Sky level={level} />
    <div className="fade-in px-25 pt-[calc(env(safe-area-inset-top)+50px)] [animation-delay:150ms] [animation-fill-mode:backwards] [&>i]:block [&>i]:rounded-12 [&>i]:bg-white/40">
      <i className="h-147" />
      <i className="mx-auto mt-30 h-40 w-3/4" />
      <i className="mt-30 h-100" />
      <div className="-mx-25 mt-30 h-400 rounded-t-[20px] bg-white" />
    </div>
  </>
)
