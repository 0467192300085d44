import type { BalanceLogEntry } from '~/api/balance'
import { decimalText } from './money'

/** "2024.05.31 23:59". Nothing for what is no time. */
const timeOf = (text: string) => {
  const [, year, month, day, time] = text.match(/^(\d{4})-(\d\d)-(\d\d) (\d\d:\d\d):\d\d$/) ?? []
  return year && `${year}.${month}.${day} ${time}`
}

/** One change of the balance. */
export const BalanceLogRow = ({ entry }: { entry: BalanceLogEntry }) => {
  const { amount, created_at, detail, log_rmb, show_rmb, src, src_desc } = entry
  return (
    <div className="mx-15 flex items-start justify-between gap-12 border-line border-b-[0.5px] py-15">
      <div className="min-w-0 text-11 text-slate leading-16">
        <p className="font-semibold text-14 text-ink leading-20">{src_desc}</p>
        {src === '2' && <p className="mt-2">{`订单号：${detail.order_sn}`}</p>}
        <p className="mt-2 tabular-nums">{timeOf(created_at)}</p>
      </div>
      <div className={`shrink-0 text-right ${log_rmb > 0 ? 'text-[#fe6293]' : 'text-ink'}`}>
        <p className="font-bold text-15 leading-20">
          <span className="font-digit tabular-nums">{`${amount > 0 ? '+' : ''}${amount}`}</span>日元
        </p>
        {show_rmb === 1 && <p className="mt-2 text-11 leading-16">{`${decimalText(log_rmb)}元`}</p>}
      </div>
    </div>
  )
}
