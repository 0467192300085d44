import { membersOf } from '../client/parseResponse'
import {
  jsonToDoubleOrNone,
  jsonToFlag,
  jsonToInt,
  jsonToIntOrNone,
  jsonToObject,
  jsonToPictures,
  jsonToString,
  jsonToStringList,
  listOf,
  listOrMembersOf,
  oneOf,
  orEmpty,
  orNone,
  type Reader,
  type RecordOf,
  record,
} from '../client/read'
import { feeGroupList } from './fees'
import { goodsSpuInfo } from './spu'

const rating = record({
  max_star: jsonToString,
  /** Missing if the site has no average. */
  average_star: jsonToDoubleOrNone,
  total_user_mark_count: jsonToString,
  /** Share of buyers for each number of stars, such as "35%". */
  detail_score: orEmpty(listOrMembersOf(record({ level: jsonToString, percent: jsonToString }))),
})
export type GoodsRating = RecordOf<typeof rating>

/** A field that the seller asks the buyer to fill in. `raw` is its whole description. */
const optionField = (json: unknown) => ({
  ...record({ label: jsonToString, input_type: oneOf(['select', 'multi_select', 'text']) })(json),
  raw: jsonToObject(json) ?? {},
})
export type GoodsOptionField = RecordOf<typeof optionField>

const specialSection = record({
  title: jsonToString,
  name: jsonToString,
  images: jsonToPictures,
  /** In HTML. */
  info: jsonToString,
})

/** The site writes "null" for a missing measure, which becomes ''. */
const measures: Reader<string[]> = (json) => jsonToStringList(json).map((measure) => (measure === 'null' ? '' : measure))

const sizeInfo = record({
  sizes: orNone(
    record({
      title: jsonToStringList,
      list: orEmpty(
        listOrMembersOf(
          record({
            name: jsonToString,
            sizeValue: measures,
            zozoSizeList: orEmpty(listOrMembersOf(record({ customerTypeId: jsonToString, zozoSizeName: jsonToString }))),
          }),
        ),
      ),
    }),
  ),
  size_desc: orNone(
    record({
      imgs: jsonToPictures,
      name: jsonToString,
      text: orNone(
        record({
          title: jsonToString,
          content: orEmpty(listOrMembersOf(record({ header: jsonToString, textList: jsonToStringList }))),
        }),
      ),
      notes: jsonToStringList,
    }),
  ),
})
export type GoodsSizeInfo = RecordOf<typeof sizeInfo>

const trade = record({
  size: jsonToString,
  price: jsonToInt,
  quantity: jsonToInt,
  /** In seconds since 1970. */
  completed_at: jsonToIntOrNone,
})
export type GoodsTradeRecord = RecordOf<typeof trade>

/** Another item on sale that belongs to the same product. */
const setItem = record({
  id: jsonToString,
  pid: jsonToString,
  name: jsonToString,
  name_zh: jsonToString,
  image: jsonToString,
  price: jsonToString,
  site_id: jsonToString,
})
export type GoodsSetItem = RecordOf<typeof setItem>

const bundleItem = record({
  img: jsonToString,
  site_id: jsonToString,
  pid: jsonToString,
  pname: jsonToString,
  is_old: jsonToFlag,
  /** Whether the piece of the set is in stock. */
  checked: jsonToFlag,
  price_jp: jsonToInt,
})
export type GoodsBundleItem = RecordOf<typeof bundleItem>

const makerRow = record({ label: jsonToString, value: orEmpty(listOf(record({ title: jsonToString, action: jsonToString }))) })

const descriptionOthers = record({
  /** In HTML. Shown instead of `special_list`. */
  special_info: jsonToString,
  special_list: orEmpty(listOrMembersOf(specialSection)),
  size_info: orNone(sizeInfo),
  /** The product that the item belongs to. */
  product_component: orNone(
    record({ pid: jsonToString, pimg: jsonToString, pname: jsonToString, price_jp: jsonToString, site_id: jsonToString }),
  ),
  goods_colors: orEmpty(listOrMembersOf(record({ image: jsonToString, color_name: jsonToString }))),
  trades: orEmpty(listOf(trade)),
  items: orEmpty(listOf(setItem)),
  suit_goods_list: orEmpty(listOf(bundleItem)),
  maker_info: orEmpty(listOf(makerRow)),
})
export type GoodsDescriptionOthers = RecordOf<typeof descriptionOthers>

/** Reads a fact about the item. A list or a record becomes '', since users can't read it. */
const factText: Reader<string> = (json) => (typeof json === 'object' ? '' : jsonToString(json))

/** The site's short description: pieces of HTML, or facts by their labels. A fact may be empty. */
const baseInfo: Reader<string[] | Map<string, string> | undefined> = (json) => {
  if (Array.isArray(json)) return json.length ? jsonToStringList(json) : undefined
  const facts = membersOf(jsonToObject(json) ?? {})
  return facts.length ? new Map(facts.map(([label, value]) => [label, factText(value)])) : undefined
}

const descriptionFields = {
  /** The long description, in pieces of HTML. */
  detail: jsonToStringList,
  user_mark: orNone(rating),
  custom_options: orEmpty(listOrMembersOf(optionField)),
  others: orNone(descriptionOthers),
  base_info: baseInfo,
}

export const goodsExtDetail = record(descriptionFields)
export type GoodsExtDetail = RecordOf<typeof goodsExtDetail>

/** The name and the description of an item in Chinese. */
export const goodsDescription = record({
  ...descriptionFields,
  pname: jsonToString,
  special_info: jsonToString,
  special_list: orEmpty(listOrMembersOf(specialSection)),
  introduce_group: feeGroupList,
  spu_info: orNone(goodsSpuInfo),
})
export type GoodsDescription = RecordOf<typeof goodsDescription>
