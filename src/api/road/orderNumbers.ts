import { jsonToObject, jsonToString } from './read'

/** The order numbers among the fields of a question or an answer. Several come in one text. */
export const numbersIn = (fields: unknown) => {
  const { order_sn, current_order_sn, order_sns } = jsonToObject(fields) ?? {}
  return [order_sn, current_order_sn, order_sns].flatMap((named) => jsonToString(named).match(/[\w-]+/g) ?? [])
}

let hear = () => {}

/** Every request says what it asks about. */
export const noteOrders = (fields: unknown) => {
  if (numbersIn(fields).length) hear()
}

/** Calls `onOrders` if `read` asks about an order before it first waits: then its answer changes with orders. */
export function hearingOfOrders<T>(onOrders: () => void, read: () => T): T {
  const before = hear
  hear = onOrders
  try {
    return read()
  } finally {
    hear = before
  }
}
