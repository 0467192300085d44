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
  /** The declared price of all pieces together, in yuan. */
  declare_price: jsonToString,
  pname: jsonToString,
  qty: jsonToString,
})
export type DeclaredLine = RecordOf<typeof declaredLine>

const orderPayment = record({
  /** What the user has paid, in yuan. */
  pay_amount: jsonToString,
  pay_type: jsonToString,
  /** The number of the payment in the payment app. */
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
  /** What all goods in the parcel were declared for, in yuan. */
  total_declaration_amount: jsonToString,
  order_pay_info: orEmpty(listOrMembersOf(orderPayment)),
  /** A statement written by hand is asked for. */
  need_note_for_self: jsonToFlag,
  note_for_use_sample: jsonToString,
})

/**
 * What customs want to know before they release a parcel. `declaration` is the whole answer unchanged, since the app sends it back
 * together with the user's papers.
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
/** Refuses requests that need the user's real name, until they have proved their identity. */
export const notVerified = 4304
export const isUnknownToCustoms = (error: unknown) => error instanceof ApiError && error.code === notVerified

type Papers = {
  order_sn: string
  /** The keys of both photos of the identity card, in JSON, the front first. */
  idcard_imgs: string
  user_sign_img: string
  /** What the user needs the goods for. */
  use: string
  /** The `declaration` that customs' questions came with, in JSON. */
  declaration_info: string
  /** The keys of the uploaded receipts, in JSON. */
  pay_imgs: string
  note_for_self_img: string
}
/** Refuses papers for a parcel that customs don't hold, or have released. */
export const notHeld = 4602
/** Sends papers to customs. They replace those that were sent before. */
export const expressUploadCustomsInspectionInfo = publishing(
  'order',
  retryIfLost(postQuietly<Papers, void>('/Express/uploadCustomsInspectionInfo', noContent), unlessDone(notHeld)),
)
