import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { type BalanceInfo, balanceInfo } from '~/api/payment/balance'
import { usePageState } from '~/navigation/LayersView'
import { runIfLoggedIn } from '~/navigation/signInGuard'
import { Button } from '~/ui/input/Button'
import { Fact } from '~/ui/layout/facts/Fact'
import { Total } from '~/ui/layout/facts/Total'
import { Page } from '~/ui/layout/Page'
import { Panel, Section, SectionHeader } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { MonthList, MonthSkeleton } from '~/ui/list/paging/MonthList'
import { Scroller } from '~/ui/list/Scroller'
import { QueryView } from '~/ui/state/QueryView'
import { sampleRules } from '~/ui/state/samples'
import { Skeleton } from '~/ui/state/skeletons'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import { groupDigits } from '~/ui/text/price/amounts'
import { Balance } from './Balance'
import { BalanceLogRow } from './BalanceLogRow'
import { openRechargePage } from './openers'

export default observer(function BalancePage() {
  const balance = usePageState(() => new Balance())
  const scroller = useRef<HTMLDivElement>(null)
  return (
    <Page background="bg-ground">
      <TitleBar title="我的余额" />
      <QueryView query={balance.info} skeleton={<PageSkeleton balance={balance} />}>
        {(info) => (
          <Scroller ref={scroller} onRefresh={balance.refresh}>
            <Summary info={info} balance={balance} />
            <MonthList
              list={balance.log}
              timeOf={({ created_at }) => created_at}
              sorts
              scroller={scroller}
              end={<p className="grid h-54 place-items-center">仅显示最近1年内变动明细</p>}
            >
              {(entry) => <BalanceLogRow entry={entry} />}
            </MonthList>
          </Scroller>
        )}
      </QueryView>
    </Page>
  )
})

interface SummaryProps {
  info: BalanceInfo
  balance: Balance
}

const Summary = (props: SummaryProps) => (
  <>
    <Amounts {...props} />
    <Section>
      <SectionHeader title="余额使用规则" />
      <HtmlContentView html={props.info.tips} className="mt-6 text-12 text-slate leading-18" />
    </Section>
  </>
)

const Amounts = observer(function Amounts({ info, balance }: SummaryProps) {
  const { total_amount, recharged_amount, used_amount, refunded_amount } = info.user_balance_info
  return (
    <Section>
      <Total picture="purse" label="我的余额(日元)" amount={total_amount}>
        <Button onClick={() => openRechargePage()}>充值</Button>
      </Total>
      <div className="mt-12 border-line border-t pt-7">
        <Fact label="累计充值(日元)" value={groupDigits(recharged_amount)} />
        <Fact label="累计充值消费(日元)" value={groupDigits(used_amount)} />
        <Fact label="累计退款(日元)" value={groupDigits(refunded_amount)} />
      </div>
      <Panel className="mt-6 flex flex-wrap items-center justify-between gap-x-12 gap-y-6 px-12 py-8 text-14">
        <p>
          可退款金额：<b className="font-semibold tabular-nums">{groupDigits(info.can_refund_info.can_refund_amount || 0)}</b>
        </p>
        <Button variant="outline" size="small" className="bg-white" onClick={() => runIfLoggedIn(balance.refund)}>
          申请退款
        </Button>
      </Panel>
    </Section>
  )
})

const sample = balanceInfo({ user_balance_info: { total_amount: 12_800, recharged_amount: 30_000 }, tips: sampleRules })

const PageSkeleton = ({ balance }: { balance: Balance }) => (
  <>
    <Skeleton>
      <Summary info={sample} balance={balance} />
    </Skeleton>
    <MonthSkeleton />
  </>
)
