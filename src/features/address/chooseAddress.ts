import { compareStructural } from 'mobx'
import { type ShippingAddress, userGetAddress, usualAddress } from '~/api/account/address'
import { openAddressListPage } from './openers'

/**
 * Lets the user choose where something goes. Whoever turns back keeps the address that he had, as the address book has it by then:
 * it may have been changed there, or deleted. Then something else than `current` is answered. Who had none gets what was just added.
 */
export async function chooseAddress(current?: ShippingAddress) {
  const chosen = await openAddressListPage({ select: true })
  if (chosen) return chosen
  return userGetAddress({}).then(
    (addresses) => {
      const known = addresses.find(({ id }) => id === current?.id) ?? usualAddress(addresses)
      return compareStructural(known, current) ? current : known
    },
    () => current,
  )
}
