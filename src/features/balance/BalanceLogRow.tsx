import { type BalanceLogEntry, balanceSources } from '~/api/payment/balance'
import { TransactionRow } from '~/ui/list/TransactionRow'
import { decimalText } from '~/ui/text/format'
import { yuanText } from '~/ui/text/price/amounts'

const timeOf = (text: string) => {
  const [, year, month, day, time] = text.match(/^(\d{4})-(\d\d)-(\d\d) (\d\d:\d\d):\d\d$/) ?? []
  return year && `${year}.${month}.${day} ${time}`
}

export const BalanceLogRow = ({ entry }: { entry: BalanceLogEntry }) => {
  const { amount, created_at, detail, log_rmb, show_rmb, src, src_desc } = entry
  return (
    <TransactionRow
      reason={src_desc}
      time={timeOf(created_at)}
      note={src === balanceSources.order ? `订单号：${detail.order_sn}` : ''}
      amount={amount}
      unit="日元"
      equivalent={show_rmb ? yuanText(decimalText(log_rmb)) : ''}
    />
  )
}
