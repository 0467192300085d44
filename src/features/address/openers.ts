import type { ShippingAddress } from '~/api/account/address'
import type { DeclaringAddress } from '~/api/account/declaringAddress'
import { userPage } from '~/navigation/signInGuard'

/** Shows the user's addresses. `chooseAddress` lets them choose one of them. */
export const openAddressListPage = userPage(() => import('./book/AddressListPage'))

/**
 * Adds an address, or changes the given one. Resolves with the saved address. With `needsIdentity`, also asks for the buyer's
 * identity.
 */
export const openAddressEditorPage = userPage<{ address?: ShippingAddress; needsIdentity?: boolean }, ShippingAddress>(
  () => import('./book/AddressEditorPage'),
)

export interface DeclaringArgs {
  order_sn: string
  /** The shipping method for which the order is declared; empty if none is chosen yet. */
  express_type?: string
}
/** Lets the user choose an order's address and its consignee for customs. Resolves with the new choice. */
export const openDeclaringAddressListPage = userPage<DeclaringArgs, DeclaringAddress>(
  () => import('./declaring/DeclaringAddressListPage'),
)

export const openRealNameListPage = userPage(() => import('./identity/RealNameListPage'))
