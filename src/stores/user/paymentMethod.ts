import { jsonToString } from '~/api/client/read'
import type { PaymentMethodOption } from '~/api/payment/pay'
import { SharedPreferenceKey } from '~/device/preferences'
import { StoredUserValue } from '../storage/StoredUserValue'

const last = new StoredUserValue(SharedPreferenceKey.defaultPayId, jsonToString)

/** Id of the payment method that the user last chose. Empty before the first payment. */
export const lastPayId = () => last.value

/** The payment method that a payment starts with: the one last chosen, or else the back end's proposal. */
export function usualPaymentMethod(options: PaymentMethodOption[]) {
  return options.find(({ pay_id }) => pay_id === last.value) ?? options.find(({ selected }) => selected)
}

/** Remembers the payment method. Asking a friend to pay isn't remembered, since that is an exception. */
export function storePaymentMethod({ pay_id, pay_type }: PaymentMethodOption) {
  if (pay_type !== 'friend') last.set(pay_id)
}
