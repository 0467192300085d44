import {
  jsonToInt,
  jsonToIntOrNone,
  jsonToObject,
  jsonToString,
  listOrMembersOf,
  oneOf,
  orEmpty,
  orNone,
  type Reader,
  type RecordOf,
  record,
} from '../client/read'

/** Labels by which the app recognises rows, since nothing else tells them apart. */
export const feeTitles = { total: '合计', japanShipping: '日本国内运费', duty: '翔澜通专线推测关税' }

const feeRowValue = record({
  text: jsonToString,
  /** A newer wording of `text`, shown instead if it was sent. */
  text_v2: jsonToString,
  dialog_title: jsonToString,
  dialog_content: jsonToString,
  /** Freight within Japan, with and without insurance. */
  more: orNone(record({ express_guard: jsonToIntOrNone, guard_no_fee_jp: jsonToString, guard_yes_fee_jp: jsonToString })),
})

export interface GoodsFeeRowLabel {
  text: string
  action: string
  /** Title of the explanation that opens when the user taps the label, in HTML. */
  dialog_title: string
  dialog_content: string
  tips: GoodsFeeRow[]
}

export interface GoodsFeeRow {
  key?: GoodsFeeRowLabel
  val?: RecordOf<typeof feeRowValue>
}

const feeRowLabel: Reader<GoodsFeeRowLabel> = record({
  text: jsonToString,
  action: jsonToString,
  dialog_title: jsonToString,
  dialog_content: jsonToString,
  tips: (json) => feeRowList(json),
})

export const feeRow: Reader<GoodsFeeRow> = record({ key: orNone(feeRowLabel), val: orNone(feeRowValue) })
export const feeRowList: Reader<GoodsFeeRow[]> = orEmpty(listOrMembersOf(feeRow))

const feeGroup = record({
  /** "attr" has facts about the item. All others are costs; "legacy" has the rows of the older list without groups. */
  type: oneOf(['fee', 'freight', 'legacy', 'attr']),
  title: jsonToString,
  default_show_count: jsonToInt,
  list: feeRowList,
})
export type GoodsFeeGroup = RecordOf<typeof feeGroup>
export const feeGroupList = orEmpty(listOrMembersOf(feeGroup))

const methodPrices = orEmpty(listOrMembersOf(record({ name: jsonToString, price: jsonToString })))

const shippingMethods = record({
  /** 0: the shop can't send the item to the warehouse. Any other value, or none: it can. */
  can_buy: jsonToIntOrNone,
  list: methodPrices,
  org_list: methodPrices,
})

/** Freight from the shop to the warehouse. */
export const goodsShippingFee = record({
  shipping_fee_jp: jsonToString,
  text: jsonToString,
  express_guard: jsonToIntOrNone,
  guard_no_fee_jp: jsonToString,
  guard_yes_fee_jp: jsonToString,
  /** How the shop can send the item to the warehouse. An empty record: not known yet. */
  methods: (json) => jsonToObject(json) && shippingMethods(json),
  shipping_fee_tip: orNone(feeRow),
})
export type GoodsShippingFee = RecordOf<typeof goodsShippingFee>
