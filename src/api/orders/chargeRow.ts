import { parseHexColor } from '../client/color'
import {
  jsonToBool,
  jsonToFlag,
  jsonToInt,
  jsonToObject,
  jsonToPictures,
  jsonToString,
  listOf,
  oneOf,
  orEmpty,
  orNone,
  type Reader,
  type RecordOf,
  record,
} from '../client/read'

const chargeText = record({
  /** May contain HTML. */
  value: jsonToString,
  style: record({ color: parseHexColor, is_del: jsonToFlag, weight: jsonToString }),
  /** An in-app link, or something that the page does itself, such as "coupon" or "centPurchase" in a checkout. */
  action: jsonToString,
  icon: orNone(record({ url: jsonToString, position: oneOf(['left', 'right']), size: jsonToInt })),
})
export type ChargeText = RecordOf<typeof chargeText>

const chargeTextOrNone: Reader<ChargeText | undefined> = (json) => jsonToObject(json) && chargeText(json)

/** A row of a bill, or another fact about an order: its title and its value. */
export const chargeRow = record({
  title: jsonToString,
  action: jsonToString,
  is_check_style: jsonToBool,
  is_check: jsonToBool,
  /** The second line below the value. */
  tips: jsonToString,
  /** An explanation that opens when the user taps the row's question mark. */
  dialog_title: jsonToString,
  dialog_content: jsonToString,
  /** The earlier value, shown in grey before `text`. */
  origin_text: chargeTextOrNone,
  text: chargeTextOrNone,
  copy_value: jsonToString,
  attachment: orNone(record({ label: jsonToString, url: jsonToString, images: jsonToPictures })),
})
export type ChargeRow = RecordOf<typeof chargeRow> & {
  /** The button that closes the explanation, if it isn't the usual one. */
  dialog_button?: string
}

export const chargeRows = orEmpty(listOf(chargeRow))

/** The row opens either a link or an explanation, so a row with a link loses its explanation. */
const shippingCharge: Reader<ChargeRow> = (json) => {
  const row = chargeRow(json)
  const isExplained = row.dialog_content && !row.action
  return { ...row, tips: '', dialog_button: '我知道了', ...(!isExplained && { dialog_title: '', dialog_content: '' }) }
}
export const shippingCharges = orEmpty(listOf(shippingCharge))
