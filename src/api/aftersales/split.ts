import { post } from '../client/changes'
import {
  jsonToBool,
  jsonToInt,
  jsonToIntOrNone,
  jsonToPictures,
  jsonToString,
  listOf,
  oneOf,
  orEmpty,
  orNone,
  type RecordOf,
  record,
  required,
} from '../client/read'
import { get, omitUndefined } from '../client/request'
import { goodsTag } from '../lists/goodsListItem'

const splitGoodsLine = record({
  order_goods_id: jsonToString,
  pimgs: jsonToPictures,
  pname: jsonToString,
  tags_v2: orEmpty(listOf(goodsTag)),
  site_id: jsonToString,
  price_jp: jsonToInt,
  /** Pieces that are in no package yet. */
  remaining_count: jsonToIntOrNone,
  total_count: jsonToIntOrNone,
  /** Pieces in the package that lists this item. */
  count: jsonToIntOrNone,
})
export type SplitGoodsLine = RecordOf<typeof splitGoodsLine>

/** What a package holds: whole pieces, a part taken from one piece, or the rest of such a piece. */
export const packageKinds = { pieces: 1, part: 2, rest: 3 } as const

const splitPackage = record({
  package_id: jsonToString,
  package_kind: oneOf(packageKinds),
  from_order_goods_id: jsonToString,
  title: jsonToString,
  goods: orEmpty(listOf(splitGoodsLine)),
  /** Pictures on which the user has marked the part for this package. */
  mark_images: jsonToPictures,
  package_desc: jsonToString,
  /** Value of the part, or of the rest, in yen. */
  goods_amount_jp: jsonToInt,
  need_refiling: jsonToBool,
  /** The order that this package becomes after the user has paid for the split. */
  sub_order_sn: jsonToString,
  site_id: jsonToString,
})
/** Each becomes an order of its own. */
export type SplitPackage = RecordOf<typeof splitPackage>

/** How an order is split: the user fills each package, or the warehouse divides the items evenly. */
export const splitTypes = { own: 1, even: 2 } as const

export const splitDetail = record({
  remaining_goods: listOf(splitGoodsLine),
  bound_packages: listOf(splitPackage),
  summary: orNone(record({ remaining_total: jsonToInt, package_count: jsonToInt })),
  fee_preview: orNone(
    record({ package_count: jsonToInt, fee_jp: jsonToInt, fee_rmb: jsonToString, exchange_rate: jsonToString }),
  ),
  split_type: oneOf(splitTypes),
  notice_rich: jsonToString,
  fee_notice_rich: jsonToString,
  eligibility: orNone(record({ average_fee_per_package_jp: jsonToInt })),
})
export type SplitDetail = RecordOf<typeof splitDetail>

export const isSplitPaid = ({ bound_packages }: SplitDetail) => bound_packages.some(({ sub_order_sn }) => sub_order_sn)

type OrderParams = { order_sn: string }

export const splitGetDetail = get<OrderParams, SplitDetail>('/Split/detail', required(splitDetail))

type NewPackage =
  /** `goods`: the items, and how many pieces of each. */
  | { package_kind: typeof packageKinds.pieces; goods: { order_goods_id: string; count: number }[] }
  /** Has the warehouse divide the order evenly into that many packages. */
  | { average_count: number }
  /** Puts a part of one piece into a package of its own. `mark_images`: keys of pictures that show the part. */
  | {
      package_kind: typeof packageKinds.part
      from_order_goods_id: string
      goods_amount_jp: number
      package_desc: string
      mark_images: string[]
    }
const changeResponse = orNone(splitDetail)
export const splitSavePackage = post<OrderParams & NewPackage, SplitDetail | undefined>(
  '/Split/savePackage',
  changeResponse,
  'order',
)
export const splitRemovePackage = post<OrderParams & { package_id: string }, SplitDetail | undefined>(
  '/Split/removePackage',
  changeResponse,
  'order',
)
export const splitClearPackages = post<OrderParams, undefined>('/Split/clearPackages', () => undefined, 'order')

const singleSplitDetail = record({
  pimgs: jsonToPictures,
  site_id: jsonToString,
  /** In yen: the price of the piece, the value of the parts already taken from it, and the value left for further parts. */
  original_total_jp: jsonToInt,
  split_amount_jp: jsonToInt,
  allocatable_jp: jsonToInt,
  notice_rich: jsonToString,
})
export type SingleSplitDetail = RecordOf<typeof singleSplitDetail>
/** `package_id`: if a part was already taken from the piece, the package with the rest. */
type LineParams = OrderParams & { order_goods_id: string; package_id?: string }
const singleDetail = get<LineParams, SingleSplitDetail>('/Split/singleSplitDetail', required(singleSplitDetail))
export const splitSingleSplitDetail = (params: LineParams) =>
  singleDetail(omitUndefined({ ...params, package_id: params.package_id || undefined }))
