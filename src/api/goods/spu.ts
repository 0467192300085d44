import { membersOf } from '../client/parseResponse'
import {
  jsonToIntOrNone,
  jsonToObject,
  jsonToString,
  jsonToStringList,
  jsonToStringMap,
  listOrMembersOf,
  orEmpty,
  orNone,
  type Reader,
  type RecordOf,
  record,
} from '../client/read'

const spuItemFields = record({
  pid: jsonToString,
  /** Pieces left. Missing: available. */
  stock: jsonToIntOrNone,
})

/**
 * One variant of an item, such as red in size M. `options` maps the key of each label to the index of the chosen option in
 * `values`.
 */
const spuItem = (json: unknown) => ({ ...spuItemFields(json), options: jsonToStringMap(json) })
export type GoodsSpuItem = RecordOf<typeof spuItem>

const listsByKey: Reader<Map<string, string[]>> = (json) =>
  new Map(membersOf(jsonToObject(json) ?? {}).map(([key, list]) => [key, jsonToStringList(list)]))

/** Keys keep the order in which they were sent. */
export const goodsSpuInfo = record({ goods_list: orEmpty(listOrMembersOf(spuItem)), labels: jsonToStringMap, values: listsByKey })
export type GoodsSpuInfo = RecordOf<typeof goodsSpuInfo>

export const goodsColorOptions = orNone(record({ color_label: jsonToStringList, color_vals: jsonToStringMap }))
export type GoodsColorOptions = NonNullable<RecordOf<typeof goodsColorOptions>>
