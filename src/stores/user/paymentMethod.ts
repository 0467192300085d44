import { jsonToString } from '~/api/client/read'
import type { PaymentMethodOption } from '~/api/payment/pay'
import { SharedPreferenceKey } from '~/device/preferences'
import { StoredUserValue } from '../storage/StoredUserValue'

const last = new StoredUserValue(SharedPreferenceKey.defaultPayId, jsonToString)

/** The way to pay that the user last chose, by its id. Empty before the first payment. */
export const lastPayId = () => last.value

/** The way to pay that a payment starts with: the one last chosen, or else the one that the back end proposes. */
export function usualPaymentMethod(options: PaymentMethodOption[]) {
  return options.find(({ pay_id }) => pay_id === last.value) ?? options.find(({ selected }) => selected)
}

/** Remembers how the user pays. Asking a friend to pay isn't remembered, since that is an exception. */
export function keepPaymentMethod({ pay_id, pay_type }: PaymentMethodOption) {
  if (pay_type !== 'friend') last.set(pay_id)
}
