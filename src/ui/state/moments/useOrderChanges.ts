import { useEvents } from './useEvents'
import { useReturned } from './useReturned'

/**
 * Looks again whenever orders may have changed: by what was done here, or elsewhere while the user was away from the app. Given a number,
 * it only heeds what was done here with that order.
 */
export function useOrderChanges(look: () => unknown, order_sn?: string) {
  useEvents('order', () => look(), order_sn)
  useReturned(look)
}
