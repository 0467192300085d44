import { groupDigits } from '~/ui/text/price/amounts'

interface TransactionRowProps {
  reason: string
  time?: string
  note?: string
  amount: number
  /** Puts a plus before the amount. By default, every amount above 0 has one. */
  isGain?: boolean
  unit?: string
  /** The amount in another unit, shown below it. */
  equivalent?: string
}

export const TransactionRow = ({ reason, time, note, amount, isGain = amount > 0, unit, equivalent }: TransactionRowProps) => (
  <article className="border-line py-9 [article+&]:border-t">
    <div className="flex justify-between gap-12 leading-20">
      <h3 className="min-w-0 text-14">{reason}</h3>
      <p className={`shrink-0 font-medium text-12 ${isGain ? 'text-green' : ''}`}>
        <span className="mr-1 font-digit font-semibold text-16 tabular-nums">{`${isGain ? '+' : ''}${groupDigits(amount)}`}</span>
        {unit}
      </p>
    </div>
    <p className="flex flex-wrap gap-x-8 text-12 text-slate leading-18 tabular-nums">
      <time>{time}</time>
      {note && <span>{note}</span>}
      {equivalent && <span className="ml-auto">{equivalent}</span>}
    </p>
  </article>
)
