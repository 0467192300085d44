import type { ShippingAddress } from '~/api/account/address'
import { userPage } from '~/navigation/signInGuard'

/** Shows the user's addresses, and answers the one that he taps. */
export const openAddressChoicePage = userPage<{ select: true }, ShippingAddress>(() => import('./AddressListPage'))
