import { cardPages } from '~/api/content/cardPages'
import { loadCards } from '~/features/cards/registry'
import { UserBound } from '~/stores/user/UserBound'

/** What the service wants to say on every order. Each order's page asks for it anew. */
export const orderAdverts = new UserBound(() => loadCards(cardPages.onOrders))
