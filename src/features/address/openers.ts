import type { ShippingAddress } from '~/api/account/address'
import type { DeclaringAddress } from '~/api/account/declaringAddress'
import { userPage } from '~/navigation/signInGuard'

/** To let the user choose an address, call `chooseAddress`. */
export const openAddressListPage = userPage(() => import('./book/AddressListPage'))

export const openAddressEditorPage = userPage<{ address?: ShippingAddress; needsIdentity?: boolean }, ShippingAddress>(
  () => import('./book/AddressEditorPage'),
)

export interface DeclaringArgs {
  order_sn: string
  /** The shipping method for which the order is declared; empty if none is chosen yet. */
  express_type?: string
}
export const openDeclaringAddressListPage = userPage<DeclaringArgs, DeclaringAddress>(
  () => import('./declaring/DeclaringAddressListPage'),
)

export const openRealNameListPage = userPage(() => import('./identity/RealNameListPage'))
