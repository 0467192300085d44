import type { ShippingAddress } from '~/api/account/address'
import type { DeclaringAddress } from '~/api/account/declaringAddress'
import { userPage } from '~/navigation/signInGuard'

/** Shows the user's addresses. `chooseAddress` lets him choose one of them. */
export const openAddressListPage = userPage(() => import('./book/AddressListPage'))

/** Adds an address, or changes the given one, and answers it as it was saved. `needsIdentity` also asks who the buyer is. */
export const openAddressEditorPage = userPage<{ address?: ShippingAddress; needsIdentity?: boolean }, ShippingAddress>(
  () => import('./book/AddressEditorPage'),
)

export interface DeclaringArgs {
  order_sn: string
  /** The way of shipping that it is declared for; empty for an order that has none yet. */
  express_type?: string
}
/** Lets the user choose where an order goes, and whom the customs hold to account for it. Answers the new choice. */
export const openDeclaringAddressListPage = userPage<DeclaringArgs, DeclaringAddress>(
  () => import('./declaring/DeclaringAddressListPage'),
)

export const openRealNameListPage = userPage(() => import('./identity/RealNameListPage'))
