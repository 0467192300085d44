import { ChevronRight } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useRef } from 'react'
import type { BalanceInfo } from '~/api/balance'
import { runIfLoggedIn } from '~/features/signin/guard'
import { usePageState } from '~/navigation/LayersView'
import { Art } from '~/ui/art/Art'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { MonthList } from '~/ui/list/MonthList'
import { Scroller } from '~/ui/list/Scroller'
import { LoadedView } from '~/ui/state/LoadedView'
import { RowsSkeleton } from '~/ui/state/skeletons'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import { Balance } from './Balance'
import { BalanceLogRow } from './BalanceLogRow'
import { openRechargePage } from './openers'

export default function BalancePage() {
  const balance = usePageState(() => new Balance())
  const scroller = useRef<HTMLDivElement>(null)
  return (
    <Page>
      <TitleBar title="我的余额" />
      <LoadedView of={balance.info} skeleton={<Skeleton />}>
        {(info) => (
          <Scroller ref={scroller} onRefresh={balance.refresh}>
            <Summary info={info} balance={balance} />
            <section className="mx-15 mt-12 rounded-12 bg-mist p-15">
              <h2 className="mb-6 font-semibold text-14">余额使用规则</h2>
              <HtmlContentView html={info.tips} className="text-12 text-slate leading-18" />
            </section>
            <MonthList
              list={balance.log}
              timeOf={({ created_at }) => created_at}
              scroller={scroller}
              end={<p className="grid h-54 place-items-center">仅显示最近1年内变动明细</p>}
            >
              {(entry) => <BalanceLogRow key={entry.id} entry={entry} />}
            </MonthList>
          </Scroller>
        )}
      </LoadedView>
    </Page>
  )
}

const Summary = observer(function Summary({ info, balance }: { info: BalanceInfo; balance: Balance }) {
  const { total_amount, recharged_amount, used_amount, refunded_amount } = info.user_balance_info
  const recharge = async () => {
    await openRechargePage()
    await balance.refresh()
  }
  return (
    <section className="relative isolate mx-15 mt-6 overflow-hidden rounded-12">
      <div className="relative flex min-h-180 flex-col p-18 text-white">
        <Art name="assets/mine/recharge_center/recharge_card_bcg.png" className="-z-1 absolute inset-0 size-full" />
        <p className="flex items-center justify-between text-13">
          我的余额(日元)
          <SmallButton look="bg-white text-grape" onClick={recharge}>
            充值
          </SmallButton>
        </p>
        <output className="mt-4 font-bold font-digit text-[40px] leading-48 tabular-nums" aria-label="我的余额(日元)">
          {total_amount}
        </output>
        <dl className="mt-auto flex flex-wrap justify-between gap-x-4 gap-y-6 whitespace-nowrap">
          <Total name="累计充值(日元)" amount={recharged_amount} />
          <Total name="累计充值消费(日元)" amount={used_amount} />
          <Total name="累计退款(日元)" amount={refunded_amount} />
        </dl>
      </div>
      <div className="relative flex min-h-66 items-center justify-between px-18 py-9 text-13">
        <Art name="assets/mine/recharge_center/recharge_card_bottom.png" className="-z-1 absolute inset-0 size-full" />
        <p>
          可退款金额：<b className="font-digit text-16 tabular-nums">{info.can_refund_info.can_refund_amount || 0}</b>
        </p>
        <SmallButton look="text-grape ring-1 ring-grape/40 ring-inset" onClick={() => runIfLoggedIn(balance.refund)}>
          申请退款
        </SmallButton>
      </div>
    </section>
  )
})

const Skeleton = () => (
  <>
    <i className="fade-in mx-15 mt-6 mb-12 block h-246 rounded-12 bg-fog [animation-delay:150ms] [animation-fill-mode:backwards]" />
    <RowsSkeleton />
  </>
)

const Total = ({ name, amount }: { name: string; amount: number }) => (
  <div className="flex flex-col-reverse">
    <dt className="text-11 text-white/75">{name}</dt>
    <dd className="font-bold font-digit text-16 tabular-nums">{amount}</dd>
  </div>
)

/** It answers to taps a little above and below it too. */
const SmallButton = ({ look, onClick, children }: { look: string; onClick: () => void; children: ReactNode }) => (
  <button
    className={`relative flex min-h-28 shrink-0 items-center whitespace-nowrap rounded-full pr-7 pl-12 font-medium text-12 before:absolute before:inset-x-0 before:-inset-y-6 active:opacity-70 ${look}`}
    onClick={onClick}
  >
    {children}
    <ChevronRight size={14} aria-hidden />
  </button>
)
