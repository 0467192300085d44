import {
  jsonToIntOrNone,
  jsonToIntOrZero,
  jsonToObject,
  jsonToString,
  jsonToStringOrEmpty,
  listOrMembersOf,
  oneOf,
  orEmpty,
  orNone,
  type Reader,
  type RecordOf,
  record,
} from '../client/read'

const feeRowValue = record({
  text: jsonToString,
  /** A newer wording of `text`. Pages show it wherever the back end sends it. */
  text_v2: jsonToStringOrEmpty,
  dialog_title: jsonToStringOrEmpty,
  dialog_content: jsonToStringOrEmpty,
  /** What the freight within Japan comes to with and without protection. */
  more: orNone(
    record({ express_guard: jsonToIntOrNone, guard_no_fee_jp: jsonToStringOrEmpty, guard_yes_fee_jp: jsonToStringOrEmpty }),
  ),
})

export interface GoodsFeeRowLabel {
  text: string
  action: string
  /** The title of the explanation that opens when the user taps the label, in HTML. */
  dialog_title: string
  dialog_content: string
  tips: GoodsFeeRow[]
}

/** A row of the goods page that tells a fee or a fact: its label and its value. */
export interface GoodsFeeRow {
  key?: GoodsFeeRowLabel
  val?: RecordOf<typeof feeRowValue>
}

const feeRowLabel: Reader<GoodsFeeRowLabel> = record({
  text: jsonToString,
  action: jsonToStringOrEmpty,
  dialog_title: jsonToStringOrEmpty,
  dialog_content: jsonToStringOrEmpty,
  tips: (json) => feeRowList(json),
})

export const feeRow: Reader<GoodsFeeRow> = record({ key: orNone(feeRowLabel), val: orNone(feeRowValue) })
export const feeRowList: Reader<GoodsFeeRow[]> = orEmpty(listOrMembersOf(feeRow))

const feeGroup = record({
  /** "attr" has facts about the item. All others are costs; "legacy" has the rows of the older list without groups. */
  type: oneOf(['fee', 'freight', 'legacy', 'attr']),
  title: jsonToString,
  /** How many rows show before the user asks for all. */
  default_show_count: jsonToIntOrZero,
  list: feeRowList,
})
export type GoodsFeeGroup = RecordOf<typeof feeGroup>
export const feeGroupList = orEmpty(listOrMembersOf(feeGroup))

const shippingMethods = record({
  /** 0 means that the shop can't send the goods to the warehouse; any other number or none, that it can. */
  can_buy: jsonToIntOrNone,
  list: orEmpty(listOrMembersOf(record({ name: jsonToString, price: jsonToString }))),
  org_list: orEmpty(listOrMembersOf(record({ name: jsonToString, price: jsonToString }))),
})

/** What the shop takes for sending the goods to the warehouse in Japan. */
export const goodsShippingFee = record({
  shipping_fee_jp: jsonToString,
  text: jsonToString,
  express_guard: jsonToIntOrNone,
  guard_no_fee_jp: jsonToStringOrEmpty,
  guard_yes_fee_jp: jsonToStringOrEmpty,
  /** How the shop can send the goods to the warehouse. An empty record means that it hasn't named any way yet. */
  methods: (json) => jsonToObject(json) && shippingMethods(json),
  shipping_fee_tip: orNone(feeRow),
})
export type GoodsShippingFee = RecordOf<typeof goodsShippingFee>
