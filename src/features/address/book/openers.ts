import type { ShippingAddress } from '~/api/account/address'
import { userPage } from '~/navigation/signInGuard'

export const openAddressChoicePage = userPage<{ select: true }, ShippingAddress>(() => import('./AddressListPage'))
