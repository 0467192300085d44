import { PriceText } from '~/ui/text/price/PriceText'
import { YuanEstimate } from '~/ui/text/price/YuanEstimate'

interface PaySumProps {
  yen: string
  yuan: string
  /** Yuan for one yen. */
  rate: string
  size?: number
}

/** What will be paid, at the left of the button that pays it. */
export const PaySum = ({ yen, yuan, rate, size = 24 }: PaySumProps) => (
  <div className="min-w-0 flex-1">
    <p className="flex flex-wrap items-baseline gap-x-4">
      <b className="font-semibold text-14">合计</b>
      {/* Nothing left to pay is a sum like any other, not a price that nobody knows. */}
      {yen === '0' ? (
        <b className="font-medium text-14">
          <span className="font-digit font-semibold text-24">0</span>日元
        </b>
      ) : (
        <PriceText amount={yen} size={size} tone="ink" />
      )}
    </p>
    <YuanEstimate amount={yuan} rate={rate} className="block text-12 text-slate leading-16" />
  </div>
)
