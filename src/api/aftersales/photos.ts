import { changesOrder, publishingOrder, retryIfLost } from '../client/changes'
import {
  defaultsUnlessSent,
  ifSent,
  itemsAsSent,
  jsonToBool,
  jsonToFlag,
  jsonToInt,
  jsonToIntOrNone,
  jsonToString,
  jsonToStringList,
  listOf,
  listOrMembersOf,
  nonEmpty,
  oneOf,
  orEmpty,
  orNone,
  type RecordOf,
  record,
} from '../client/read'
import { get, noContent, type Params, postQuietly } from '../client/request'

const unboxingPhoto = record({
  id: jsonToInt,
  text: jsonToString,
  /** Empty until the warehouse has taken the photo. */
  img: jsonToString,
  update_at: jsonToString,
})

/** The `type` of photos that don't belong to one piece of an item, such as photos of its parcel. */
export const ofNoPiece = '99'

const photoGroup = record({
  title: jsonToString,
  type: jsonToString,
  /** Number of the piece in the photo, counted from 1. */
  piece: jsonToString,
  pic_list: orEmpty(listOf(unboxingPhoto)),
})
export type PhotoGroup = RecordOf<typeof photoGroup>

const processLog = record({
  content: jsonToString,
  created_at: jsonToString,
  sender_type: oneOf(['admin', 'user', 'system']),
})
export type ProcessLog = RecordOf<typeof processLog>
export type SenderType = NonNullable<ProcessLog['sender_type']>

const request = record({ need_confirm: jsonToFlag, abnormal_id: jsonToString })

/** Other states exist, too. The user can reply in all of them but `handled`. */
export const complaintStatus = { open: 1, handled: 3 } as const

export const unboxingRecord = record({
  order_goods_info: orNone(
    record({
      site_id: jsonToString,
      pimg: jsonToString,
      pname: jsonToString,
      spu_str: jsonToString,
      tags: jsonToStringList,
      price_jp: jsonToString,
      buy_count: jsonToInt,
      /** `photoCodes.wrongGoods` if the seller sent the wrong item, or too few pieces. */
      pic_type: jsonToInt,
      confirm: jsonToBool,
    }),
  ),
  pic_list: orEmpty(listOf(photoGroup)),
  need_user_confirm_info: orNone(request),
  /** Asks the user to confirm that their complaint is settled. */
  remind_confirm_info: orNone(request),
  has_feedback: jsonToFlag,
  feedback_enabled: jsonToBool,
  is_warehoused: jsonToBool,
  process_logs: orEmpty(listOrMembersOf(processLog)),
  /** The user's complaint. `op_status` is missing until the service has looked into it. */
  abnormal_info: orNone(record({ abnormal_id: jsonToString, op_status: jsonToIntOrNone })),
})
export type UnboxingRecord = RecordOf<typeof unboxingRecord>

const goodsFeedback = record({
  comment: jsonToString,
  imgs: orEmpty(listOf(record({ url: jsonToString }))),
  /** Numbers of the photos that the complaint is about. Fails if one is unreadable, so that none gets lost. */
  selected_pic_ids: (json) => itemsAsSent(json).map(nonEmpty(jsonToIntOrNone)),
})
export type GoodsFeedback = RecordOf<typeof goodsFeedback>

type GoodsParams = { order_goods_id: string; service_type: number }
export const orderGoodsGetPicListByOrderGoodsIdV1 = get<GoodsParams, UnboxingRecord>(
  '/OrderGoods/getPicListByOrderGoodsIdV1',
  defaultsUnlessSent(unboxingRecord),
)
export const orderGoodsGetFeedback = get<GoodsParams, GoodsFeedback | undefined>('/OrderGoods/getFeedback', ifSent(goodsFeedback))

const onGoods = <RequestParams extends Params>(path: string) => publishingOrder<RequestParams, void>(postQuietly(path, noContent))

export const orderGoodsConfirmPicByOrderGoodsId = retryIfLost(
  onGoods<{ order_goods_id: string }>('/OrderGoods/confirmPicByOrderGoodsId'),
)
export const orderGoodsUserConfirmAbnormal = retryIfLost(
  onGoods<{ order_goods_id: string; abnormal_id: string }>('/OrderGoods/userConfirmAbnormal'),
)
export const orderGoodsConfirmAbnormalClose = retryIfLost(onGoods<{ abnormal_id: string }>('/OrderGoods/confirmAbnormalClose'))
/** `imgs`: keys of uploaded pictures. `selected_pic_ids`: numbers of the warehouse's photos. */
export const orderGoodsFeedback = onGoods<{
  order_goods_id: string
  comment: string
  imgs: string[]
  selected_pic_ids: number[]
}>('/OrderGoods/feedback')
export const orderGoodsAddReply = onGoods<{ abnormal_id: string; content: string }>('/OrderGoods/addReply')

/** Confirms that the user has seen all photos of an order. */
export const orderGoodsConfirmOrderGoodsByOrderSn = changesOrder('/OrderGoods/confirmOrderGoodsByOrderSn')
