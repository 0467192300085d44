import type { ShippingAddress } from '~/api/account/address'
import { userPage } from '~/navigation/signInGuard'

/** Shows the user's addresses. Resolves with the one that they tap. */
export const openAddressChoicePage = userPage<{ select: true }, ShippingAddress>(() => import('./AddressListPage'))
