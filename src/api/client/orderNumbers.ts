import { jsonToObject, jsonToString } from './read'

/** The order numbers among the fields of a question or an answer. Several come in one text. */
export const numbersIn = (fields: unknown) => {
  const { order_sn, current_order_sn, order_sns } = jsonToObject(fields) ?? {}
  return [order_sn, current_order_sn, order_sns].flatMap((named) => jsonToString(named).match(/[\w-]+/g) ?? [])
}
