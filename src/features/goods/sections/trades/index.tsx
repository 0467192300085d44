import { lazy, Suspense, useState } from 'react'
import type { GoodsTradeRecord } from '~/api/goods/description'
import { importWithRetry } from '~/stores/config/connection'
import { Tabs } from '~/ui/input/strips/Tabs'
import { Collapsible } from '~/ui/layout/rows/Collapsible'
import { Section } from '~/ui/layout/Section'
import { groupDigits, yenText } from '~/ui/text/price/amounts'
import type { SectionProps } from '../SectionProps'
import { relativeTime } from './relativeTime'

const PriceChart = lazy(() => importWithRetry(() => import('./PriceChart')))

const views = [
  { value: 'lineChart', label: '价格波动' },
  { value: 'history', label: '交易历史' },
]

export default function Trades({ goods: { ext_info } }: SectionProps) {
  const [view, setView] = useState('lineChart')
  const trades = ext_info?.others?.trades ?? []
  if (!trades.length) return null
  return (
    <Section className="px-15 pt-6 pb-15">
      <Tabs options={views} value={view} onChange={setView} ariaLabel="成交行情" fullWidth />
      <Summary prices={trades.map(({ price }) => price)} />
      {view === 'history' ? (
        <History trades={trades} />
      ) : (
        <Suspense fallback={<div className="h-200" />}>
          <PriceChart trades={trades} />
        </Suspense>
      )}
    </Section>
  )
}

const Summary = ({ prices }: { prices: number[] }) => (
  <dl className="mt-9 mb-12 flex gap-8 text-center *:flex-1 *:rounded-12 *:bg-mist *:px-4 *:py-10 [&_dd]:mt-2 [&_dd]:font-medium [&_dd]:text-14 [&_dd]:tabular-nums [&_dt]:text-12 [&_dt]:text-slate">
    <div>
      <dt>过去12个月价格范围</dt>
      <dd>
        {groupDigits(Math.min(...prices))} ~ {yenText(Math.max(...prices))}
      </dd>
    </div>
    <div>
      <dt>全部交易平均价格</dt>
      <dd>{yenText(Math.trunc(prices.reduce((sum, price) => sum + price, 0) / prices.length))}</dd>
    </div>
  </dl>
)

const row = 'grid grid-cols-[1fr_auto_1fr] items-center gap-12 py-8 text-13 [&>:last-child]:text-right'

const History = ({ trades }: { trades: GoodsTradeRecord[] }) => (
  <div className="divide-y divide-line">
    <p className={`${row} text-slate`}>
      <span>日期</span>
      <span>成交金额(日元)</span>
      <span>单位</span>
    </p>
    <Collapsible items={trades.toSorted((a, b) => (b.completed_at ?? 0) - (a.completed_at ?? 0))} visibleCount={10} unit="笔">
      {({ completed_at, price, size, quantity }, index) => (
        <p key={index} className={`${row} tabular-nums`}>
          <span>{relativeTime(completed_at)}</span>
          <b className="font-medium">￥{groupDigits(price)}</b>
          <span>{size || `${quantity}个`}</span>
        </p>
      )}
    </Collapsible>
  </div>
)
