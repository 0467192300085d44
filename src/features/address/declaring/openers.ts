import type { Declared, DeclaringAddress, DeclaringAddresses } from '~/api/account/declaringAddress'
import { userPage } from '~/navigation/signInGuard'

export interface DeclaringEditorArgs {
  declared: Declared
  /** What the list has said of the order. */
  order?: Pick<DeclaringAddresses, 'declare_info' | 'order_address'>
  address?: DeclaringAddress
}
/** Adds an address with its person, or changes the given one, and answers whether that is saved. */
export const openDeclaringAddressEditorPage = userPage<DeclaringEditorArgs, true>(() => import('./DeclaringAddressEditorPage'))
