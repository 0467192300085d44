import type { DeclarationParams, DeclaringAddress, DeclaringAddresses } from '~/api/account/declaringAddress'
import { userPage } from '~/navigation/signInGuard'

export interface DeclaringEditorArgs {
  params: DeclarationParams
  /** The order's present address, as the list has it. */
  order?: Pick<DeclaringAddresses, 'declare_info' | 'order_address'>
  address?: DeclaringAddress
}
export const openDeclaringAddressEditorPage = userPage<DeclaringEditorArgs, true>(() => import('./DeclaringAddressEditorPage'))
