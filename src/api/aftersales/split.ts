import { post } from '../client/changes'
import {
  jsonToBool,
  jsonToInt,
  jsonToIntOrNone,
  jsonToIntOrZero,
  jsonToPictures,
  jsonToString,
  jsonToStringOrEmpty,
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
  /** How many pieces lie in no package yet. */
  remaining_count: jsonToIntOrNone,
  /** How many pieces of this item the order has. */
  total_count: jsonToIntOrNone,
  /** How many pieces of this item lie in the package that lists it. */
  count: jsonToIntOrNone,
})
/** An item of an order that is being split. */
export type SplitGoodsLine = RecordOf<typeof splitGoodsLine>

/** What a package holds: whole pieces, a part taken from one piece, or the rest of such a piece. */
export const packageKinds = { pieces: 1, part: 2, rest: 3 } as const

const splitPackage = record({
  package_id: jsonToString,
  package_kind: oneOf(packageKinds),
  /** The goods that a part was taken from. */
  from_order_goods_id: jsonToStringOrEmpty,
  title: jsonToString,
  goods: orEmpty(listOf(splitGoodsLine)),
  /** Pictures on which the user has marked the part that they want in a package of its own. */
  mark_images: jsonToPictures,
  package_desc: jsonToStringOrEmpty,
  /** What the part of a piece, or the rest of it, is worth, in yen. */
  goods_amount_jp: jsonToIntOrZero,
  need_refiling: jsonToBool,
  /** The number of the order that this package becomes once the user has paid for the split. */
  sub_order_sn: jsonToString,
  site_id: jsonToString,
})
/** One of the packages that an order is to be split into. Each becomes an order of its own. */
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
/** How the user wants an order split into several. */
export type SplitDetail = RecordOf<typeof splitDetail>

/** Whether the user has paid for the split. Its packages can't be changed any more then. */
export const isSplitPaid = ({ bound_packages }: SplitDetail) => bound_packages.some(({ sub_order_sn }) => sub_order_sn)

type OfOrder = { order_sn: string }

export const splitGetDetail = get<OfOrder, SplitDetail>('/Split/detail', required(splitDetail))

type NewPackage =
  /** Puts whole pieces into a package. `goods` says which and how many of each, in JSON. */
  | { package_kind: typeof packageKinds.pieces; goods: string }
  /** Has the warehouse divide the order evenly into that many packages. */
  | { average_count: number }
  /** Takes a part of one piece into a package of its own. `mark_images` holds the keys of pictures that show the part, in JSON. */
  | {
      package_kind: typeof packageKinds.part
      from_order_goods_id: string
      goods_amount_jp: number
      package_desc: string
      mark_images: string
    }
/** Each operation that changes the packages answers all of them as they are afterwards. */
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
  /**
   * In yen: what the piece costs, how much of that belongs to parts that were taken from it before, and how much is left for further parts.
   */
  original_total_jp: jsonToInt,
  split_amount_jp: jsonToInt,
  allocatable_jp: jsonToInt,
  notice_rich: jsonToString,
})
/** One item from which a part is to be taken. */
export type SingleSplitDetail = RecordOf<typeof singleSplitDetail>
/** `package_id` names the package that holds the rest of the piece, if a part was taken from it before. */
type OneGoods = OfOrder & { order_goods_id: string; package_id?: string }
const singleDetail = get<OneGoods, SingleSplitDetail>('/Split/singleSplitDetail', required(singleSplitDetail))
export const splitSingleSplitDetail = (asked: OneGoods) =>
  singleDetail(omitUndefined({ ...asked, package_id: asked.package_id || undefined }))
