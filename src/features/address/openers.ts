import { page } from '~/navigation/opener'
import { coming } from '~/ui/state/coming'

export const openAddressListPage = page(coming('收货地址管理'))

export const openRealNameListPage = page(coming('实名认证管理'))
