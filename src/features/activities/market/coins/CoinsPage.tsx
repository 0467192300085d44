import { RefreshCw } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { CoinChange, CoinTask } from '~/api/activities/coinMarket'
import { usePageState } from '~/navigation/LayersView'
import { reloadOrFail } from '~/stores/reloads'
import { withLoading } from '~/ui/feedback/feedback'
import { Button } from '~/ui/input/Button'
import { Page } from '~/ui/layout/Page'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { QueryView } from '~/ui/state/QueryView'
import { blankPicture } from '~/ui/state/samples'
import { Skeleton } from '~/ui/state/skeletons'
import { fullTime } from '~/ui/text/time/dates'
import { marketBackground } from '../MarketHeader'
import { Coin, Coins, CountedNumber } from './Coin'
import { CoinAccount, type CoinBook } from './CoinAccount'

export default observer(function CoinsPage() {
  const account = usePageState(() => new CoinAccount())
  return (
    <Page background={marketBackground}>
      <TitleBar title="柚子币" transparent />
      <QueryView
        query={account.book}
        skeleton={
          <Skeleton>
            <Book book={sample} />
          </Skeleton>
        }
      >
        {(book) => <Book book={book} account={account} />}
      </QueryView>
    </Page>
  )
})

const Book = ({ book: { account: record, tasks, changes }, account }: { book: CoinBook; account?: CoinAccount }) => (
  <>
    <Balance amount={record?.balance ?? 0} onRefresh={() => account && withLoading(() => reloadOrFail(account.book.refresh))} />
    <Section className="pt-15 pb-12">
      <SectionHeader title="柚子币任务" className="px-15" />
      {tasks.map((task) => (
        <Task key={task.title} task={task} onTake={() => account?.take(task)} />
      ))}
      <p className="mt-4 whitespace-pre-line px-15 text-12 text-slate leading-18">
        {
          '*邀请好友可同时获得积分和柚子币哦～\n注意：下单成功并获得柚子币后，不可退款哦～如因特殊情况申请退款，将扣除柚子币或取消已获得奖品'
        }
      </p>
    </Section>
    <Section className="pt-15 pb-6">
      <SectionHeader title="柚子币记录" className="px-15" />
      {changes.map((change) => (
        <Change key={change.id} change={change} />
      ))}
      {!changes.length && (
        <p className="whitespace-pre-line py-48 text-center text-14 text-slate leading-24">
          {'…（⊙＿⊙；）… \n还没有柚子币记录哦~'}
        </p>
      )}
    </Section>
  </>
)

const Balance = ({ amount, onRefresh }: { amount: number; onRefresh: () => unknown }) => (
  <header className="flex flex-wrap items-center gap-12 px-15 pt-[calc(56px+env(safe-area-inset-top))] pb-15">
    <Coin className="size-56" />
    <div className="min-w-min flex-1">
      <h2 className="whitespace-nowrap text-14">我的柚子币</h2>
      <output className="font-digit font-semibold text-30 leading-36 tabular-nums" aria-label="我的柚子币">
        <CountedNumber value={amount} />
      </output>
    </div>
    <Button variant="outline" size="small" className="ml-auto bg-white" onClick={onRefresh}>
      <RefreshCw size={14} aria-hidden />
      刷新任务
    </Button>
  </header>
)

const Task = ({ task: { title, reward, action, icon }, onTake }: { task: CoinTask; onTake: () => unknown }) => (
  <div className="flex items-center gap-12 px-15 py-10">
    <RetryNetworkImage imageUrl={icon} className="size-44 shrink-0 rounded-12" />
    <div className="min-w-0 flex-1">
      <h3 className="line-clamp-2 font-medium text-14 leading-20">{title}</h3>
      <p className="flex flex-wrap items-center gap-4 text-12 text-slate">
        获得柚子币
        <Coins amount={`+${reward ?? ''}`} className="text-14 text-ink" />
      </p>
    </div>
    <Button variant="next" size="small" onClick={onTake}>
      {action ? '去下单' : '去邀请'}
    </Button>
  </div>
)

const Change = ({ change: { created_at, reward } }: { change: CoinChange }) => (
  <div className="flex items-center justify-between gap-12 px-15 py-9">
    <div className="min-w-0">
      <h3 className="line-clamp-2 text-14 leading-20">
        <b className="font-medium text-grape">{reward.username}</b>
        {reward.text}
      </h3>
      <small className="text-12 text-slate">{fullTime(created_at)}</small>
    </div>
    <Coins
      amount={reward.balance > 0 ? `+${reward.balance}` : reward.balance}
      className={`text-16 ${reward.balance > 0 ? 'text-green' : ''}`}
    />
  </div>
)

const sample: CoinBook = {
  account: { user_id: '', balance: 320 },
  tasks: ['一', '二'].map((place) => ({ title: `任务${place}`, reward: 20, action: 'vo:', icon: blankPicture })),
  changes: Array.from({ length: 8 }, (_, index) => ({
    id: String(index),
    created_at: '2025-12-28 08:12:00',
    reward: { text: '一行文字那么长', balance: 20, username: '' },
  })),
}
