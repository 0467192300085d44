import type { ShippingAddress } from '~/api/account/address'
import { userPage } from '~/navigation/signInGuard'

/** Shows the user's addresses, and returns the one that they tap. */
export const openAddressChoicePage = userPage<{ select: true }, ShippingAddress>(() => import('./AddressListPage'))
