import { jsonToObject, jsonToString } from './read'

/** `order_sns` is a list, or a text that holds several. */
export const orderNumbersIn = (fields: unknown) => {
  const { order_sn, current_order_sn, order_sns } = jsonToObject(fields) ?? {}
  return [order_sn, current_order_sn, order_sns].flatMap((named) => jsonToString(named).match(/[\w-]+/g) ?? [])
}
