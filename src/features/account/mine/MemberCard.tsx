import { observer } from 'mobx-react-lite'
import { type VipProgress, vipProgress } from '~/api/rewards/vipProgress'
import { openBalancePage } from '~/features/balance/openers'
import { openBrowsingHistoryPage, openFavouritesPage } from '~/features/favourites/openers'
import { openShareOrderPage } from '~/features/posts/openers'
import { ownName, personalCenter } from '~/stores/user/personalCenter'
import { wallet } from '~/stores/user/wallet'
import { DrawingView } from '~/ui/art/Art'
import { Panel, Section } from '~/ui/layout/Section'
import { RetryLine } from '~/ui/state/RetryLine'
import { Skeleton } from '~/ui/state/skeletons'
import { groupDigits } from '~/ui/text/price/amounts'
import { levelBadge } from '~/ui/vip/levelArt'
import { missingValueText, VipActiveProgressBar } from '~/ui/vip/VipActiveProgressBar'
import { MyAvatar } from '../MyAvatar'
import type { Mine } from './Mine'
import { MonthlyCouponsEntry } from './MonthlyCouponsEntry'

export const MemberCard = observer(function MemberCard({ mine }: { mine: Mine }) {
  const person = personalCenter.value
  return (
    <Section className="mt-52! shrink-0 px-15 pt-8">
      <MyAvatar className="-top-39 absolute left-15 size-78 border-3 border-white" />
      <h2 className="ml-88 min-h-[1lh] truncate font-semibold text-18 leading-26">{ownName()}</h2>
      <Panel className="mt-15 px-12">
        <div className="flex min-h-56 flex-col justify-center py-12">
          {person ? <Level progress={person.user_vip_info} /> : <MissingLevel mine={mine} />}
        </div>
        <MonthlyCouponsEntry isMember={person?.user_vip_info.level !== 0} />
      </Panel>
      <Counters />
    </Section>
  )
})

const MissingLevel = observer(function MissingLevel({ mine }: { mine: Mine }) {
  if (personalCenter.hasFailed) return <RetryLine className="h-40 shrink-0" onRetry={mine.show} />
  return (
    <Skeleton>
      <Level progress={sample} />
    </Skeleton>
  )
})

const sample = vipProgress({ level: 5, total_value: 9000, current_level_value: 6000, next_value: 12_000, left_value: 3000 })

function Level({ progress }: { progress: VipProgress }) {
  const { level, total_value, current_level_value } = progress
  if (level <= 0) return <p className="text-12 text-slate">当前会员等级：尚未下单</p>
  return (
    <>
      <p className="mb-6 flex flex-wrap items-center gap-5 whitespace-nowrap text-12">
        <DrawingView drawing={levelBadge(level)} className="h-[1.4em] w-auto shrink-0" label={`会员等级${level}`} />
        <span>{`活跃值${total_value}${total_value >= current_level_value ? '，已保级' : ''}`}</span>
        <span className="ml-auto text-slate">{missingValueText(progress)}</span>
      </p>
      <VipActiveProgressBar progress={progress} />
    </>
  )
}

const Counters = observer(function Counters() {
  const counts = wallet.value
  return (
    <div className="-mx-6 mt-6 flex items-center">
      <Counter label="余额(日元)" count={counts?.user_balance_amount} onClick={openBalancePage} />
      <Divider />
      <Counter label="晒单" count={counts?.share_order_cnt} onClick={openShareOrderPage} />
      <Divider />
      <Counter label="收藏" count={counts?.user_collect_count} onClick={openFavouritesPage} />
      <Divider />
      <Counter label="足迹" count={counts?.foot_print_cnt} onClick={openBrowsingHistoryPage} />
    </div>
  )
})

const Divider = () => <i className="h-15 w-px bg-line" />

interface CounterProps {
  label: string
  /** Undefined until the number is loaded. */
  count?: number
  onClick: () => void
}

const Counter = ({ label, count, onClick }: CounterProps) => (
  <button className="grid flex-1 justify-items-center gap-2 px-6 py-12 active:opacity-60" onClick={() => onClick()}>
    <b className="font-digit text-16 leading-20 tabular-nums">{groupDigits(count ?? '-')}</b>
    <span className="text-balance text-12 text-slate">{label}</span>
  </button>
)
