import { isNonZeroNumber } from '~/ui/text/format'
import { yenText } from '~/ui/text/price/amounts'
import { PriceText } from '~/ui/text/price/PriceText'
import { Tag } from '~/ui/text/tags/Tag'
import type { ShippingRoute } from './routes'

interface LinePriceProps {
  /** Lets a screen reader say the price together with the button of the shipping method. */
  id?: string
  line: ShippingRoute
  showsSaving?: boolean
  isPricing?: boolean
}

export const LinePrice = ({ id, line, showsSaving, isPricing }: LinePriceProps) => {
  const { zh_shipping_fee_jp, zh_shipping_fee, parcel_tax_fee_jp, can_select } = line
  // The back end sends the duty as a number, or as "1,200日元".
  const duty = parcel_tax_fee_jp.replace(/日元$/, '')
  if (!isNonZeroNumber(zh_shipping_fee_jp)) return null
  return (
    <div id={id} className={`float-right ml-12 text-right leading-20 transition-opacity ${isPricing ? 'opacity-50' : ''}`}>
      <PriceText amount={zh_shipping_fee_jp} yuan={zh_shipping_fee} tone={can_select ? 'ink' : 'grey'} />
      {duty && duty !== '0' ? (
        <small className="ml-auto block max-w-[38vw] text-wrap text-12 text-slate leading-17">
          (含代缴关税<span className="inline-block">{yenText(duty)})</span>
        </small>
      ) : (
        <Discount line={line} showsSaving={showsSaving} />
      )}
    </div>
  )
}

const Discount = ({
  line: { origin_shipping_fee_jp: originalFee, total_discount_jp: discount },
  showsSaving,
}: LinePriceProps) => {
  if (!isNonZeroNumber(discount)) return null
  if (showsSaving)
    return (
      <p className="mt-4">
        <Tag tone="good">合计优惠{yenText(discount)}</Tag>
      </p>
    )
  return isNonZeroNumber(originalFee) && <del className="block text-12 text-slate leading-17">原价{yenText(originalFee)}</del>
}
