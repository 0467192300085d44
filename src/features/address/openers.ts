import type { ShippingAddress } from '~/api/address'
import { userPage } from '~/features/signin/guard'
import { coming } from '~/ui/state/coming'

/** With `select` a tap on an address answers it. */
export const openAddressListPage = userPage<{ select?: boolean }, ShippingAddress>(coming('收货地址管理'))

/** Adds an address, or changes the given one, and answers it as it was saved. `needsIdentity` also asks who the buyer is. */
export const openAddressEditorPage = userPage<{ address?: ShippingAddress; needsIdentity?: boolean }, ShippingAddress>(
  coming('添加收货地址'),
)

export const openRealNameListPage = userPage(coming('实名认证管理'))
