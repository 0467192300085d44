import { groupDigits } from '~/ui/text/price/amounts'

export const Grams = ({ className, children }: { className: string; children?: string | number }) => (
  <b className={`font-digit font-semibold tabular-nums ${className}`}>
    {groupDigits(children)}
    <small className="ml-1 font-medium text-14">g</small>
  </b>
)
