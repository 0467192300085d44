import { UserFacingError } from '~/device/UserFacingError'
import { publishing, retryIfLost, unlessDone } from '../client/changes'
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
} from '../client/read'
import { ApiError, get, noContent, postQuietly } from '../client/request'

const declaredLine = record({
  /** Declared price of all pieces together, in yuan. */
  declare_price: jsonToString,
  pname: jsonToString,
  qty: jsonToString,
})
export type DeclaredLine = RecordOf<typeof declaredLine>

const orderPayment = record({
  /** In yuan. */
  pay_amount: jsonToString,
  pay_type: jsonToString,
  /** Number of the payment in the payment app. */
  pay_no: jsonToString,
  /** URL of a picture of such a receipt, as an example. */
  sample: jsonToString,
})
export type OrderPayment = RecordOf<typeof orderPayment>

export const inspection = record({
  /** The day on which the parcel entered the country. */
  customs_time: jsonToString,
  declare_goods_list: orEmpty(listOrMembersOf(declaredLine)),
  user_auth_info: orNone(record({ idcard_name: jsonToString, idcard_num: jsonToString })),
  express_no: jsonToString,
  /** Declared value of the whole parcel, in yuan. */
  total_declaration_amount: jsonToString,
  order_pay_info: orEmpty(listOrMembersOf(orderPayment)),
  /** Whether customs want a handwritten statement. */
  need_note_for_self: jsonToFlag,
  note_for_use_sample: jsonToString,
})

/**
 * What customs want to know before they release a parcel. `declaration` is the whole response, which is sent back unchanged with
 * the user's documents.
 */
export type Inspection = RecordOf<typeof inspection> & { declaration: Record<string, unknown> }

const readInspection: Reader<Inspection> = (json) => {
  const declaration = jsonToObject(json)
  if (!declaration || !Object.keys(declaration).length) throw new UserFacingError('没有收到查验信息，请稍后重试')
  return { ...inspection(json), declaration }
}

export const expressGetCustomsInspectionInfo = get<{ order_sn: string }, Inspection>(
  '/Express/getCustomsInspectionInfo',
  readInspection,
)
export const notVerified = 4304
export const isUnknownToCustoms = (error: unknown) => error instanceof ApiError && error.code === notVerified

type InspectionParams = {
  order_sn: string
  /** Keys of both photos of the identity card, the front first. */
  idcard_imgs: (string | undefined)[]
  user_sign_img: string
  /** What the user needs the items for. */
  use: string
  /** The `declaration` of the inspection. */
  declaration_info: object
  /** Keys of the uploaded receipts. */
  pay_imgs: string[]
  note_for_self_img: string
}
/** Refusal: customs don't hold the parcel, or have released it. */
export const notHeld = 4602
/** Replaces earlier documents. */
export const expressUploadCustomsInspectionInfo = publishing(
  'order',
  retryIfLost(postQuietly<InspectionParams, void>('/Express/uploadCustomsInspectionInfo', noContent), unlessDone(notHeld)),
)
