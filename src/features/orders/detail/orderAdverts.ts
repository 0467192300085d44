import { cardPages } from '~/api/content/cardPages'
import { loadCards } from '~/features/cards/registry'
import { UserQuery } from '~/stores/user/UserQuery'

/** Each order page reloads them. */
export const orderAdverts = new UserQuery(() => loadCards(cardPages.onOrders))
