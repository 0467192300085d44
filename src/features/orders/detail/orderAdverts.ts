import { cardPages } from '~/api/content/cardPages'
import { loadCards } from '~/features/cards/registry'
import { UserQuery } from '~/stores/user/UserQuery'

/** The adverts that stand on the page of every order. Each page asks for them again. */
export const orderAdverts = new UserQuery(() => loadCards(cardPages.onOrders))
