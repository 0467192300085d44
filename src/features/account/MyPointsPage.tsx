import { ChevronRight } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type RefObject, useRef } from 'react'
import type { ScoreRecord } from '~/api/account'
import { buildMobileWebHostUrl } from '~/api/hosts'
import { openOrderListPage } from '~/features/orders/openers'
import { openWeChatMiniProgramWithUser } from '~/features/outside/openers'
import { openLoginPage } from '~/features/signin/guard'
import { openWebPage } from '~/features/web/openers'
import { usePageState } from '~/navigation/LayersView'
import { expireScore } from '~/stores/user/expireScore'
import { personalCenter } from '~/stores/user/personalCenter'
import { userStore } from '~/stores/user/user'
import { Art } from '~/ui/art/Art'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { MonthList } from '~/ui/list/MonthList'
import { Scroller } from '~/ui/list/Scroller'
import { RollingHintText } from '~/ui/search/RollingHintText'
import { useRollingHint } from '~/ui/search/useRollingHint'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { MyPoints } from './MyPoints'

/** The user's points, those that end soon, and where all of them came from. Whoever is not signed in reads what points are. */
export default observer(function MyPointsPage() {
  const scroller = useRef<HTMLDivElement>(null)
  const { currentUserId } = userStore
  return (
    <Page>
      <TitleBar title="我的积分" />
      <Scroller ref={scroller}>
        <Total />
        <EndingPoints />
        {currentUserId ? <History key={currentUserId} scroller={scroller} /> : <EmptyStateView {...signedOut} />}
      </Scroller>
    </Page>
  )
})

const signedOut = { text: '登录后就能看到您的积分', action: { text: '登录/注册', act: openLoginPage } }

function History({ scroller }: { scroller: RefObject<HTMLElement | null> }) {
  const points = usePageState(() => new MyPoints())
  return (
    <MonthList
      list={points.history}
      timeOf={({ created_at }) => created_at}
      scroller={scroller}
      empty={<EmptyStateView text="还没有积分，签到就能领一些" action={{ text: '去签到', act: points.checkIn }} />}
    >
      {(record, place) => <PointsRow key={place} record={record} />}
    </MonthList>
  )
}

const Total = observer(function Total() {
  const openRules = () => openWebPage({ url: `${buildMobileWebHostUrl()}/Help/score` })
  return (
    <header className="relative isolate px-30 pt-24 pb-15">
      <Art name="assets/score/my_score_bg.png" className="-z-1 absolute inset-0 size-full" />
      <h2 className="font-bold text-18">可用积分</h2>
      <button
        className="absolute top-24 right-30 h-26 rounded-full border border-ink/60 px-10 text-12 before:absolute before:-inset-9 active:opacity-60"
        onClick={openRules}
      >
        积分规则
      </button>
      <b className="mt-12 block font-digit text-[33px] leading-40 tabular-nums">
        {personalCenter.value?.score_info.score ?? '--'}
      </b>
      <p className="text-14">1积分=1日元</p>
      <Hints />
    </header>
  )
})

const ways = '签到，邀请好友下单或其他方式可获取积分'
const use = '支付国际物流运费可抵现金，每单最多使用500积分'

function Hints() {
  const { text } = useRollingHint([ways, use], use)
  return (
    <p className="-mr-20 mt-15 flex h-30 items-center gap-3">
      <Art name="assets/score/notice.png" className="size-18 shrink-0" />
      <RollingHintText text={text} className="text-11" />
    </p>
  )
}

const EndingPoints = observer(function EndingPoints() {
  const { is_show, expire_score, expire_date, has_wait_send_order } = expireScore.value ?? {}
  if (!is_show) return null
  const spend = () =>
    has_wait_send_order
      ? openOrderListPage({ tab: 'inHouse' })
      : openWeChatMiniProgramWithUser('/pages/activity/pomel-market/list/list')
  return (
    <section className="mx-15 mt-12 flex items-center justify-between gap-12 rounded-12 bg-linear-to-r from-[#6764ff] to-[#7e3ce2] p-15 text-white">
      <div className="min-w-0">
        <h2 className="font-bold text-18">即将到期积分 {expire_score}</h2>
        <p className="mt-2 text-12">清理时间 {expire_date}</p>
        <p className="relative mt-12 w-fit rounded-6 border border-white/30 px-8 py-4 text-11 before:absolute before:-top-5 before:left-15 before:size-8 before:rotate-45 before:border-white/30 before:border-t before:border-l before:bg-[#6b5ffa]">
          可通过国际物流发货或积分商城使用
        </p>
      </div>
      <button
        className="relative flex h-30 shrink-0 items-center rounded-full bg-white pr-6 pl-12 text-13 text-[#7153f2] before:absolute before:inset-x-0 before:-inset-y-5 active:opacity-80"
        onClick={spend}
      >
        {has_wait_send_order ? '待发货订单' : '积分商城'}
        <ChevronRight size={14} aria-hidden />
      </button>
    </section>
  )
})

const PointsRow = ({ record: { src_desc, created_at, score } }: { record: ScoreRecord }) => (
  <div className="mx-15 flex h-72 items-center justify-between gap-12 border-line border-b-[0.5px]">
    <div className="min-w-0">
      <p className="truncate font-bold text-15">{src_desc}</p>
      <p className="mt-4 text-11 text-slate tabular-nums">{created_at}</p>
    </div>
    <b className="shrink-0 font-digit text-18 tabular-nums">{`${score < 0 ? '' : '+'}${score}`}</b>
  </div>
)
