import { jsonToIntOrNone, nonEmpty } from '../client/read'
import { get, type NoParams } from '../client/request'

// In a file of its own, since the app's start needs nothing else of the cart.
export const cartGetCartNum = get<NoParams, number>('/Cart/getCartNum', nonEmpty(jsonToIntOrNone))
