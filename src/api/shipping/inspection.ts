import { SaidError } from '~/device/SaidError'
import { telling, unlessDone, untilHeard } from '../road/changes'
import {
  jsonToFlag,
  jsonToObject,
  jsonToString,
  listOrMembersOf,
  orEmpty,
  orNone,
  type Reader,
  type RecordOf,
  record,
} from '../road/read'
import { ApiError, get, nothing, postQuietly } from '../road/request'

const declaredLine = record({
  /** Of all its pieces, in yuan. */
  declare_price: jsonToString,
  pname: jsonToString,
  qty: jsonToString,
})
export type DeclaredLine = RecordOf<typeof declaredLine>

const orderPayment = record({
  /** In yuan. */
  pay_amount: jsonToString,
  pay_type: jsonToString,
  /** By which the payment app knows it. */
  pay_no: jsonToString,
  /** Address of a picture that shows what such a receipt looks like. */
  sample: jsonToString,
})
export type OrderPayment = RecordOf<typeof orderPayment>

export const inspection = record({
  /** The day on which the parcel came into the country. */
  customs_time: jsonToString,
  declare_goods_list: orEmpty(listOrMembersOf(declaredLine)),
  user_auth_info: orNone(record({ idcard_name: jsonToString, idcard_num: jsonToString })),
  express_no: jsonToString,
  /** In yuan. */
  total_declaration_amount: jsonToString,
  order_pay_info: orEmpty(listOrMembersOf(orderPayment)),
  /** A statement written by hand is asked for. */
  need_note_for_self: jsonToFlag,
  note_for_use_sample: jsonToString,
})

/** What the customs hold a parcel for. All of it goes back with the answers, just as it came. */
export type Inspection = RecordOf<typeof inspection> & { declaration: Record<string, unknown> }

const readInspection: Reader<Inspection> = (json) => {
  const declaration = jsonToObject(json)
  if (!declaration || !Object.keys(declaration).length) throw new SaidError('没有收到查验信息，请稍后重试')
  return { ...inspection(json), declaration }
}

export const expressGetCustomsInspectionInfo = get<{ order_sn: string }, Inspection>(
  '/Express/getCustomsInspectionInfo',
  readInspection,
)
/** Refuses whatever the customs need a name for, as long as the user hasn't proved his. */
export const notVerified = 4304
export const isUnknownToCustoms = (error: unknown) => error instanceof ApiError && error.code === notVerified

type Papers = {
  order_sn: string
  /** The keys of both photos, in JSON: the front first. */
  idcard_imgs: string
  user_sign_img: string
  /** What the goods are for. */
  use: string
  /** What was asked, in JSON. */
  declaration_info: string
  /** The keys of receipts, in JSON. */
  pay_imgs: string
  note_for_self_img: string
}
/** The customs don't hold the parcel, or not any more. */
export const notHeld = 4602
/** Newer papers take the place of the old ones. */
export const expressUploadCustomsInspectionInfo = telling(
  'order',
  untilHeard(postQuietly<Papers, void>('/Express/uploadCustomsInspectionInfo', nothing), unlessDone(notHeld)),
)
