import { userPage } from '~/features/signin/guard'
import { coming } from '~/ui/state/coming'

export const openAddressListPage = userPage(coming('收货地址管理'))

export const openRealNameListPage = userPage(coming('实名认证管理'))
