import type { CheckoutPreview } from '~/api/checkout/checkout'
import { Priced } from '~/ui/state/Priced'

/** The choices that change the price. */
export interface PricedChoices {
  pay_id: string
  /** Empty until the user has chosen one by himself. */
  user_coupon_id: string
  use_coupon: boolean
  purchase_together: boolean
  use_balance_deduct: boolean
  /** The services of a goods that isn't in the cart, in JSON. */
  vas_options?: string
}

/** What the back end would take for an order. `onPreview` hears of each answer. */
export const pricingOf = (
  start: PricedChoices,
  ask: (choices: PricedChoices) => Promise<CheckoutPreview>,
  onPreview: (preview: CheckoutPreview) => void,
) =>
  new Priced<PricedChoices, CheckoutPreview>(start, ask, (preview, choices) => {
    onPreview(preview)
    return choicesIn(preview, choices)
  })

/** The answer says how it would be paid, and drops a coupon that is gone. */
function choicesIn({ pay_type_list, detail, coupon_info }: CheckoutPreview, choices: PricedChoices): Partial<PricedChoices> {
  const balance = detail?.user_balance_info
  const used = coupon_info?.coupon_info?.id ?? ''
  const isCouponGone = choices.user_coupon_id !== '' && choices.user_coupon_id !== used
  return {
    pay_id: pay_type_list.find(({ selected }) => selected)?.pay_id ?? '',
    ...(isCouponGone && { use_coupon: used !== '', user_coupon_id: used }),
    ...(balance?.show_user_balance && { use_balance_deduct: balance.use_balance_deduct }),
  }
}
