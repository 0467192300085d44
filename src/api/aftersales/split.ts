import { goodsTag } from '../lists/goodsListItem'
import { post } from '../road/changes'
import {
  jsonToBool,
  jsonToInt,
  jsonToIntOrNone,
  jsonToPictures,
  jsonToString,
  listOf,
  orEmpty,
  orNone,
  type RecordOf,
  record,
  required,
} from '../road/read'
import { get, given } from '../road/request'

const splitGoodsLine = record({
  order_goods_id: jsonToString,
  pimgs: jsonToPictures,
  pname: jsonToString,
  tags_v2: orEmpty(listOf(goodsTag)),
  site_id: jsonToString,
  price_jp: jsonToInt,
  /** How many pieces lie in no package yet. */
  remaining_count: jsonToIntOrNone,
  /** How many the order has. */
  total_count: jsonToIntOrNone,
  /** How many lie in the package that holds this line. */
  count: jsonToIntOrNone,
})
/** A goods of an order that is being split. */
export type SplitGoodsLine = RecordOf<typeof splitGoodsLine>

/** How a package was made: of whole pieces, of a part of one piece, or of what was left of that. */
export const packageKind = { pieces: 1, part: 2, rest: 3 } as const

const splitPackage = record({
  package_id: jsonToString,
  package_kind: jsonToInt,
  /** The goods that a part was taken from. */
  from_order_goods_id: jsonToString,
  title: jsonToString,
  goods: orEmpty(listOf(splitGoodsLine)),
  /** What shows and says which part it is. */
  mark_images: jsonToPictures,
  package_desc: jsonToString,
  /** What a part, or the rest, is worth. */
  goods_amount_jp: jsonToInt,
  need_refiling: jsonToBool,
  /** The order that it becomes, once that is paid. */
  sub_order_sn: jsonToString,
  site_id: jsonToString,
})
/** What becomes an order of its own. */
export type SplitPackage = RecordOf<typeof splitPackage>

/** The `split_type` of packages that weren't filled by the user. */
export const evenSplit = 2

export const splitDetail = record({
  remaining_goods: listOf(splitGoodsLine),
  bound_packages: listOf(splitPackage),
  summary: orNone(record({ remaining_total: jsonToInt, package_count: jsonToInt })),
  fee_preview: orNone(
    record({ package_count: jsonToInt, fee_jp: jsonToInt, fee_rmb: jsonToString, exchange_rate: jsonToString }),
  ),
  split_type: jsonToInt,
  notice_rich: jsonToString,
  fee_notice_rich: jsonToString,
  eligibility: orNone(record({ average_fee_per_package_jp: jsonToInt })),
})
/** How an order is to be made into several. */
export type SplitDetail = RecordOf<typeof splitDetail>

/** Nothing can be changed any more. */
export const isSplitPaid = ({ bound_packages }: SplitDetail) => bound_packages.some(({ sub_order_sn }) => sub_order_sn)

type OfOrder = { order_sn: string }

export const splitGetDetail = get<OfOrder, SplitDetail>('/Split/detail', required(splitDetail))

type NewPackage =
  /** Whole pieces: which, and how many of each, in JSON. */
  | { package_kind: 1; goods: string }
  /** As many packages as wished for, which the warehouse fills. */
  | { average_count: number }
  /** A part of one piece. `mark_images` holds the keys of its pictures, in JSON. */
  | { package_kind: 2; from_order_goods_id: string; goods_amount_jp: number; package_desc: string; mark_images: string }
/** What changes the packages answers how they are then. */
const changed = orNone(splitDetail)
export const splitSavePackage = post<OfOrder & NewPackage, SplitDetail | undefined>('/Split/savePackage', changed, 'order')
export const splitRemovePackage = post<OfOrder & { package_id: string }, SplitDetail | undefined>(
  '/Split/removePackage',
  changed,
  'order',
)
export const splitClearPackages = post<OfOrder, undefined>('/Split/clearPackages', () => undefined, 'order')

const singleSplitDetail = record({
  pimgs: jsonToPictures,
  site_id: jsonToString,
  /** What a piece costs, how much of that the parts have that were taken from it, and how much is left for others. */
  original_total_jp: jsonToInt,
  split_amount_jp: jsonToInt,
  allocatable_jp: jsonToInt,
  notice_rich: jsonToString,
})
/** One goods from which a part is to be taken. */
export type SingleSplitDetail = RecordOf<typeof singleSplitDetail>
/** `package_id` names the package that holds what is left of it, if something was taken from it before. */
type OneGoods = OfOrder & { order_goods_id: string; package_id?: string }
const singleDetail = get<OneGoods, SingleSplitDetail>('/Split/singleSplitDetail', required(singleSplitDetail))
export const splitSingleSplitDetail = (asked: OneGoods) =>
  singleDetail(given({ ...asked, package_id: asked.package_id || undefined }))
