import { page } from '~/navigation/opener'
import { coming } from '~/ui/state/coming'

export const openSettingsPage = page(coming('设置'))
export const openAboutPage = page(coming('关于'))
export const openSkinsPage = page(coming('会员皮肤'))
export const openBlockedGoodsPage = page(coming('已屏蔽商品'))
export const openBlockedSellersPage = page(coming('已屏蔽卖家'))
