import type { ShippingAddress } from '~/api/account/address'
import type { DeclaringAddress } from '~/api/account/declaringAddress'
import { userPage } from '~/navigation/signInGuard'

/** Shows the user's addresses. `chooseAddress` lets them choose one of them. */
export const openAddressListPage = userPage(() => import('./book/AddressListPage'))

/** Adds an address, or changes the given one. Returns the saved address. With `needsIdentity`, it also asks who the buyer is. */
export const openAddressEditorPage = userPage<{ address?: ShippingAddress; needsIdentity?: boolean }, ShippingAddress>(
  () => import('./book/AddressEditorPage'),
)

export interface DeclaringArgs {
  order_sn: string
  /** The line for which the order is declared; empty if none is chosen yet. */
  express_type?: string
}
/** Lets the user choose where an order goes, and who answers to customs for it. Returns the new choice. */
export const openDeclaringAddressListPage = userPage<DeclaringArgs, DeclaringAddress>(
  () => import('./declaring/DeclaringAddressListPage'),
)

export const openRealNameListPage = userPage(() => import('./identity/RealNameListPage'))
