import { cardPages } from '~/api/content/cardPages'
import { loadCards } from '~/features/cards/registry'
import { UserBound } from '~/stores/user/UserBound'

/** The adverts that stand on the page of every order. Each page asks for them anew. */
export const orderAdverts = new UserBound(() => loadCards(cardPages.onOrders))
