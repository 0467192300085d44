import { orderAddress } from '../account/address'
import { jsonToInt, jsonToString, nonEmpty, orNone, type RecordOf, record, required } from '../client/read'
import { get, postQuietly } from '../client/request'
import { orderGoodsList } from '../orders/orderGoods'

export const friendPaymentInfo = record({
  /** What a friend is asked to pay for. `deadline` is in seconds since 1970. */
  order_info: record({ deadline: jsonToInt, order_goods_list: orderGoodsList, address: orNone(orderAddress) }),
  friend_message: jsonToString,
  tips: jsonToString,
  /** Notes for the user who asks the friend, in HTML. */
  bottom_tips: jsonToString,
  btn_message: jsonToString,
  /** In yuan. */
  pay_amount: nonEmpty(jsonToString),
})
export type FriendPaymentInfo = RecordOf<typeof friendPaymentInfo>

/** `order`: a whole order. `express`: only its freight. */
type FriendPaymentParams = { order_id: string; pay_type: 'order' | 'express' }

export const orderGetFriendPaymentInfo = get<FriendPaymentParams, FriendPaymentInfo>(
  '/Order/getFriendPaymentInfo',
  required(friendPaymentInfo),
)
export const orderCreateFriendPayment = postQuietly<
  FriendPaymentParams & { friend_payment_message: string },
  { jump_miniprogram_url: string }
>('/Order/createFriendPayment', required(record({ jump_miniprogram_url: jsonToString })))
