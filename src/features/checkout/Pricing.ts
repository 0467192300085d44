import type { CheckoutPreview } from '~/api/checkout/checkout'
import type { PricedForm } from '~/ui/state/PricedForm'

export interface PricedChoices {
  pay_id: string
  /** Empty while the back end chooses one. */
  user_coupon_id: string
  use_coupon: boolean
  purchase_together: boolean
  use_balance_deduct: boolean
  /** The services for an item that isn't in the cart. */
  vas_options?: object
}

export type Pricing = PricedForm<PricedChoices, CheckoutPreview>

/** Whether the items are bought together with those of other users: the user wants it, and it is possible. */
export const isTogether = ({ value: preview, options: choices }: Pricing) =>
  choices.purchase_together && (!preview || preview.detail.together_show)

/** The changes that a response makes to the user's choices: the payment method that can be used, and a coupon that is gone. */
export function choicesFromPreview(
  { pay_type_list, detail, coupon_info }: CheckoutPreview,
  choices: PricedChoices,
): Partial<PricedChoices> {
  const balance = detail.user_balance_info
  const usedCouponId = coupon_info?.coupon_info?.id ?? ''
  const isCouponGone = choices.user_coupon_id !== '' && choices.user_coupon_id !== usedCouponId
  return {
    pay_id: pay_type_list.find(({ selected }) => selected)?.pay_id ?? '',
    ...(isCouponGone && { use_coupon: usedCouponId !== '', user_coupon_id: usedCouponId }),
    ...(balance?.show_user_balance && { use_balance_deduct: balance.use_balance_deduct }),
  }
}
