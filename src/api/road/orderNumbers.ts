import { jsonToObject, jsonToString } from './read'

/** The order numbers among the fields of a question or an answer. Several come in one text. */
export const numbersIn = (fields: unknown) => {
  const { order_sn, current_order_sn, order_sns } = jsonToObject(fields) ?? {}
  return [order_sn, current_order_sn, order_sns].flatMap((named) => jsonToString(named).match(/[\w-]+/g) ?? [])
}

/** What to call when a request names an order. `hearingOfOrders` sets it while it runs. */
let hear = () => {}

/** Called for each request. If it names an order, whoever has called `hearingOfOrders` is told. */
export const noteOrders = (fields: unknown) => {
  if (numbersIn(fields).length) hear()
}

/**
 * Runs `read`, and calls `onOrders` if a request that it sends at once names an order. What `read` answers then depends on that order, and
 * has to be read again when the order changes.
 */
export function hearingOfOrders<T>(onOrders: () => void, read: () => T): T {
  const before = hear
  hear = onOrders
  try {
    return read()
  } finally {
    hear = before
  }
}
