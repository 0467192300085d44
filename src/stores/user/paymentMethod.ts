import type { PaymentMethodOption } from '~/api/payment/pay'
import { preferences, SharedPreferenceKey } from '~/device/preferences'

/** The way to pay that a checkout starts with: the one last chosen, or else the one that the back end proposes. */
export function usualPaymentMethod(options: PaymentMethodOption[]) {
  const last = preferences.readText(SharedPreferenceKey.defaultPayId)
  return options.find(({ pay_id }) => pay_id === last) ?? options.find(({ selected }) => selected === 1)
}

/** Remembers what the user chose. Letting a friend pay is for this once. */
export function keepPaymentMethod({ pay_id, pay_type }: PaymentMethodOption) {
  if (pay_type !== 'friend') preferences.write(SharedPreferenceKey.defaultPayId, pay_id)
}
