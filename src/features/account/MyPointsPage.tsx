import { CalendarCheck, type LucideIcon, Ship } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type RefObject, useRef } from 'react'
import { type ExpireScoreInfo, expireScoreInfo } from '~/api/account/account'
import { openOwnWebPage } from '~/features/web/openOwnWebPage'
import { useLink, usePageState } from '~/navigation/LayersView'
import { openLoginPage } from '~/navigation/signInGuard'
import { expireScore } from '~/stores/user/expireScore'
import { personalCenter } from '~/stores/user/personalCenter'
import { userStore } from '~/stores/user/user'
import { Button } from '~/ui/input/Button'
import { TextButton } from '~/ui/input/TextButton'
import { Total } from '~/ui/layout/facts/Total'
import { Page } from '~/ui/layout/Page'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { MonthList } from '~/ui/list/paging/MonthList'
import { Scroller } from '~/ui/list/Scroller'
import { TransactionRow } from '~/ui/list/TransactionRow'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { useAutoRefresh } from '~/ui/state/hooks/useAutoRefresh'
import { ReservedSpace } from '~/ui/state/ReservedSpace'
import { Skeleton } from '~/ui/state/skeletons'
import { MyPoints } from './MyPoints'

export default observer(function MyPointsPage() {
  const scroller = useRef<HTMLDivElement>(null)
  const { currentUserId } = userStore
  useLink('vo://mall/points_list')
  return (
    <Page background="bg-ground">
      <TitleBar title="我的积分" />
      <Scroller ref={scroller}>
        <AvailablePoints />
        {currentUserId ? <OwnPoints key={currentUserId} scroller={scroller} /> : <SignedOut />}
      </Scroller>
    </Page>
  )
})

const SignedOut = () => <EmptyStateView text="登录后就能看到您的积分" action={{ text: '登录/注册', act: openLoginPage }} />

const OwnPoints = observer(function OwnPoints({ scroller }: { scroller: RefObject<HTMLElement | null> }) {
  const points = usePageState(() => new MyPoints())
  useAutoRefresh(points.countRequest, points.refreshCount)
  return (
    <>
      <EndingPoints onSpend={points.spend} />
      <MonthList
        list={points.history}
        timeOf={({ created_at }) => created_at}
        scroller={scroller}
        empty={<EmptyStateView text="还没有积分，签到就能领一些" action={{ text: '去签到', act: points.checkIn }} />}
      >
        {({ src_desc, created_at, score }) => (
          <TransactionRow reason={src_desc} time={created_at} amount={score} isGain={score >= 0} />
        )}
      </MonthList>
    </>
  )
})

const AvailablePoints = observer(function AvailablePoints() {
  const openRules = () => openOwnWebPage('/Help/score')
  return (
    <Section>
      <Total picture="coin" label="可用积分" amount={personalCenter.value?.score_info.score} hint="1积分=1日元">
        <TextButton hasArrow className="self-start text-13 text-slate" onClick={openRules}>
          积分规则
        </TextButton>
      </Total>
      <ul className="mt-12 grid gap-6 text-pretty border-line border-t pt-12 text-12 text-slate leading-18">
        <Hint Icon={CalendarCheck}>签到，邀请好友下单或其他方式可获取积分</Hint>
        <Hint Icon={Ship}>支付国际物流运费可抵现金，每单最多使用500积分</Hint>
      </ul>
    </Section>
  )
})

const Hint = ({ Icon, children }: { Icon: LucideIcon; children: string }) => (
  <li className="flex gap-6">
    <Icon size={16} strokeWidth={1.75} className="mt-1 shrink-0" aria-hidden />
    {children}
  </li>
)

const EndingPoints = observer(function EndingPoints({ onSpend }: { onSpend: () => void }) {
  const { value, isLoading } = expireScore
  const skeleton = (
    <Skeleton>
      <EndingPointsCard points={sample} onSpend={onSpend} />
    </Skeleton>
  )
  return (
    <ReservedSpace name="ending_points" isLoading={isLoading} skeleton={skeleton}>
      {value?.is_show && <EndingPointsCard points={value} onSpend={onSpend} />}
    </ReservedSpace>
  )
})

const sample = expireScoreInfo({ expire_score: 300, expire_date: '2027-01-15' })

const EndingPointsCard = ({ points, onSpend }: { points: ExpireScoreInfo; onSpend: () => void }) => (
  <Section className="flex flex-wrap items-center gap-x-12 gap-y-10 bg-butter! p-15">
    <div className="min-w-[55%] flex-1">
      <h2 className="font-semibold text-16">即将到期积分 {points.expire_score}</h2>
      <p className="mt-2 text-12 text-slate leading-18 tabular-nums">清理时间 {points.expire_date}</p>
      <p className="text-pretty text-12 text-slate leading-18">可通过国际物流发货或积分商城使用</p>
    </div>
    <Button onClick={onSpend}>{points.has_wait_send_order ? '待发货订单' : '积分商城'}</Button>
  </Section>
)
