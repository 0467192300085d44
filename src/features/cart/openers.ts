import { page, sheet } from '~/navigation/opener'
import { coming } from '~/ui/state/coming'

/** The cart over another page. The one among the tabs is reached by `vo://mall/cart`. */
export const openCartPage = page(coming('购物袋'))

/** Explains how the service gets goods through customs. */
export const showSunshineCustomsSheet = sheet(coming('阳光通关服务'))
