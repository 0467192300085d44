import { cardPages } from '~/api/content/cardPages'
import { loadCards } from '~/features/cards/registry'
import { UserQuery } from '~/stores/user/UserQuery'

/** The adverts on the page of every order. Each page reloads them. */
export const orderAdverts = new UserQuery(() => loadCards(cardPages.onOrders))
