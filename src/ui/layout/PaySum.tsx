import type { ReactNode } from 'react'
import { parseAmount } from '~/ui/text/price/amounts'
import { PriceText } from '~/ui/text/price/PriceText'
import { YuanEstimate } from '~/ui/text/price/YuanEstimate'
import { HelpButton } from './facts/Fact'

interface PaySumProps {
  label?: string
  /** The sum in yen. Leave it out while there is nothing to pay for. "-": the sum isn't known. */
  yen?: string
  yuan?: string
  /** Yuan for one yen. */
  rate?: string
  size?: number
  help?: () => unknown
  note?: ReactNode
}

export const PaySum = ({ label = '合计', yen = '', yuan, rate, size = 24, help, note }: PaySumProps) => (
  <div className="min-w-min flex-1" aria-live="polite" aria-atomic>
    <p className="flex items-baseline gap-x-4 whitespace-nowrap [&_wbr]:hidden">
      <b className="font-semibold text-14">{label}</b>
      <span>
        {parseAmount(yen) ? (
          <PriceText amount={yen} size={size} unitSize={14} tone="ink" />
        ) : (
          <span className={`font-medium text-14 ${yen ? '' : 'text-slate'}`}>
            <span className="font-digit font-semibold" style={{ fontSize: size }}>
              {yen === '-' ? yen : 0}
            </span>
            日元
          </span>
        )}
        {help && <HelpButton label={label} help={help} />}
      </span>
    </p>
    {yuan && <YuanEstimate amount={yuan} rate={rate} className="block text-12 text-slate leading-16" />}
    {note && <p className="text-12 text-green leading-16">{note}</p>}
  </div>
)
