import { jsonToString } from '~/api/client/read'
import type { PaymentMethodOption } from '~/api/payment/pay'
import { SharedPreferenceKey } from '~/device/preferences'
import { StoredUserValue } from '../storage/StoredUserValue'

const lastMethod = new StoredUserValue(SharedPreferenceKey.defaultPayId, jsonToString)

/** Empty before the first payment. */
export const lastPayId = () => lastMethod.value

export function usualPaymentMethod(options: PaymentMethodOption[]) {
  return options.find(({ pay_id }) => pay_id === lastMethod.value) ?? options.find(({ selected }) => selected)
}

/** Asking a friend to pay is an exception, so it isn't remembered. */
export function storePaymentMethod({ pay_id, pay_type }: PaymentMethodOption) {
  if (pay_type !== 'friend') lastMethod.set(pay_id)
}
