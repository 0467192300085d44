import { parseHexColor } from '../road/color'
import {
  jsonToBool,
  jsonToFlag,
  jsonToInt,
  jsonToObject,
  jsonToPictures,
  jsonToString,
  listOf,
  orEmpty,
  orNone,
  type Reader,
  type RecordOf,
  record,
} from '../road/read'

const chargeText = record({
  /** May hold HTML. */
  value: jsonToString,
  style: record({ color: parseHexColor, is_del: jsonToFlag, weight: jsonToString }),
  /** An in-app link, or what the page itself does, as "coupon" and "centPurchase" do in a checkout. */
  action: jsonToString,
  icon: orNone(record({ url: jsonToString, position: jsonToString, size: jsonToInt })),
})
export type ChargeText = RecordOf<typeof chargeText>

/** Nothing where the back end sent no text at all. */
const chargeTextOrNone: Reader<ChargeText | undefined> = (json) => jsonToObject(json) && chargeText(json)

/** A row of what something costs, or of what else there is to know about it. */
export const chargeRow = record({
  title: jsonToString,
  action: jsonToString,
  is_check_style: jsonToBool,
  is_check: jsonToBool,
  /** A help text, for which the row has a mark. */
  tips: jsonToString,
  dialog_title: jsonToString,
  dialog_content: jsonToString,
  /** The value that `text` has taken the place of. */
  origin_text: chargeTextOrNone,
  text: chargeTextOrNone,
  copy_value: jsonToString,
  attachment: orNone(record({ label: jsonToString, url: jsonToString, images: jsonToPictures })),
})
export type ChargeRow = RecordOf<typeof chargeRow> & {
  /** The word that closes the explanation, where that isn't the usual one. */
  dialog_button?: string
}

export const chargeRows = orEmpty(listOf(chargeRow))

/** A row of what the way home or the customs cost tells of one thing at most: a link takes the place of an explanation. */
const shippingCharge: Reader<ChargeRow> = (json) => {
  const row = chargeRow(json)
  const isExplained = row.dialog_content && !row.action
  return { ...row, tips: '', dialog_button: '我知道了', ...(!isExplained && { dialog_title: '', dialog_content: '' }) }
}
export const shippingCharges = orEmpty(listOf(shippingCharge))
