import { compareStructural } from 'mobx'
import { type ShippingAddress, userGetAddress } from '~/api/account/address'
import { openAddressListPage } from './openers'

/**
 * Lets the user choose where something goes. Whoever turns back keeps the address that he had, as the address book has it by then:
 * it may have been changed there, or deleted. Then something else than `current` is answered.
 */
export async function chooseAddress(current?: ShippingAddress) {
  const chosen = await openAddressListPage({ select: true })
  if (chosen || !current) return chosen
  return userGetAddress({}).then(
    (addresses) => {
      const known = addresses.find(({ id }) => id === current.id) ?? addresses[0]
      return compareStructural(known, current) ? current : known
    },
    () => current,
  )
}
