import { compareStructural } from 'mobx'
import { type ShippingAddress, userGetAddress, usualAddress } from '~/api/account/address'
import { openAddressChoicePage } from './book/openers'

/**
 * Lets the user choose an address. If they have none, the first one that they add is chosen. Resolves with `undefined` if they
 * leave.
 */
export const chooseAddress = () => openAddressChoicePage({ select: true })

/**
 * Lets the user choose another address instead of `current`. If they leave, resolves with `current` as saved by then or, if it
 * was deleted, with another one.
 */
export async function chooseOtherAddress(current?: ShippingAddress) {
  const chosen = await chooseAddress()
  if (chosen) return chosen
  return userGetAddress({}).then(
    (addresses) => {
      const savedAddress = addresses.find(({ id }) => id === current?.id) ?? usualAddress(addresses)
      return compareStructural(savedAddress, current) ? current : savedAddress
    },
    () => current,
  )
}
