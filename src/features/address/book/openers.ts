import type { ShippingAddress } from '~/api/account/address'
import { userPage } from '~/navigation/signInGuard'

/** The user's addresses: a tap on one answers it. */
export const openAddressChoicePage = userPage<{ select: true }, ShippingAddress>(() => import('./AddressListPage'))
