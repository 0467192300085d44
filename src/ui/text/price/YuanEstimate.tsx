import { yuanEstimateText } from './amounts'

export interface YuanEstimateProps {
  amount: string | number
  /** Yuan for one yen. */
  rate?: string | number
  className?: string
}

export const YuanEstimate = ({ amount, rate, className = 'text-12 text-slate' }: YuanEstimateProps) => (
  <span className={`tabular-nums ${className}`}>
    <span className="whitespace-nowrap">{yuanEstimateText(amount)}</span>
    {Boolean(rate) && <span className="inline-block whitespace-nowrap">（汇率：{rate}）</span>}
  </span>
)
