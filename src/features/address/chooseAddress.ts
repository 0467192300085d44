import { compareStructural } from 'mobx'
import { type ShippingAddress, userGetAddress, usualAddress } from '~/api/account/address'
import { openAddressChoicePage } from './book/openers'

/** Lets the user choose where something goes. The first address of all is chosen by being added. Answers nothing if he turns back. */
export const chooseAddress = () => openAddressChoicePage({ select: true })

/**
 * The same for a page that holds the chosen address itself. Whoever turns back keeps `current`, as the address book has it by then: it
 * may have been changed there, or deleted. Then something else than `current` is answered.
 */
export async function chooseOtherAddress(current?: ShippingAddress) {
  const chosen = await chooseAddress()
  if (chosen) return chosen
  return userGetAddress({}).then(
    (addresses) => {
      const known = addresses.find(({ id }) => id === current?.id) ?? usualAddress(addresses)
      return compareStructural(known, current) ? current : known
    },
    () => current,
  )
}
