import { page } from '~/navigation/opener'
import { coming } from '~/ui/state/coming'

/** The cart over another page. The one among the tabs is reached by `vo://mall/cart`. */
export const openCartPage = page(coming('购物袋'))
