import { PriceText } from '~/ui/text/price/PriceText'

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
    <b className="mr-4 font-semibold text-14">合计</b>
    <PriceText amount={yen} size={size} tone="ink" yuan={yuan} rate={rate} />
  </div>
)
