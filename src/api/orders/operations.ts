import { writeUserLog } from '~/device/userLog'
import { changesOrder, publishing, unlessArrived } from '../client/changes'
import { type CodeIn, jsonToString, orNone, type Reader, record, unreadable } from '../client/read'
import {
  ApiError,
  get,
  isLostResponse,
  LostResponse,
  noContent,
  onActivityHost,
  type Params,
  postQuietly,
} from '../client/request'
import { type OrderListPage, orderListPage } from './listItem'
import { type CombineOrderList, combineOrderList } from './merging'
import { type Order, orderOrNone } from './order'
import type { OrderListCode } from './tabs'

type OrderParams = { order_sn: string }

type ListParams = {
  order_status: OrderListCode
  /** Counted from 1. */
  page: number
  /** Part of the order's number or of an item's name. */
  keywords?: string
  /** One of the keys in the list's `sort_meta`. */
  sort_by?: string
}
export const ordersOnPage = 10
const getListV1 = get<ListParams & { count: number }, OrderListPage>('/Order/getListV1', orderListPage)
export const orderGetListV1 = ({ order_status, page, keywords, sort_by }: ListParams) =>
  getListV1({
    order_status,
    page,
    count: ordersOnPage,
    ...(keywords !== undefined && { keywords }),
    ...(sort_by && { sort_by }),
  })

const getDetailV2 = get<OrderParams, Order | undefined>('/Order/getDetailV2', orderOrNone)
const getByOrderSn = get<OrderParams, Order | undefined>('/Order/getByOrderSn', orderOrNone)
export const noSuchOrder = 4001
export async function orderGetDetailV2(params: OrderParams) {
  const order = await getDetailV2(params).catch((error) => {
    if (error instanceof ApiError && !isLostResponse(error)) throw error
    writeUserLog('getDetailV2 fallback', error)
    return getByOrderSn(params)
  })
  if (!order) throw new ApiError('订单不存在', noSuchOrder)
  return order
}

/**
 * For what costs the user points or a coupon, so it must not be requested twice. After a lost response, `isDone` looks at the
 * order.
 */
export const changesOrderOnce = (path: string, isDone: (order: Order) => boolean, method = postQuietly) => {
  const send = method<OrderParams, void>(path, noContent)
  const hasArrived = async (params: OrderParams) => isDone(await orderGetDetailV2(params))
  return publishing('order', (params: OrderParams) => send(params).catch(unlessArrived(() => hasArrived(params))))
}

export const orderCancelOrder = changesOrder('/Order/cancelOrder')
export const orderDelOrder = changesOrder('/Order/delOrder')
export const orderConfirmReceive = changesOrder('/Order/confirmReceive')
/** Refused with `alreadyBought` after the items were bought from the seller, and with `tooLateToRefund` later. */
export const orderUserRefundOrder = changesOrder('/Order/userRefundOrder')
export const alreadyBought = 4109
export const tooLateToRefund = 4104

export const isHurried = ({ purchase_credit_second_info: offer }: Order) => !offer?.show_entry
/** Has the service buy an order's items right away, for one of the user's coupons. */
export const orderUseCreditSecondForAutoPurchase = changesOrderOnce('/Order/useCreditSecondForAutoPurchase', isHurried)
export const largeAnswers = { buy: 1, cancel: 2 } as const
export const orderConfirmLargeGoodsPurchase = changesOrder<OrderParams & { can_purchase: CodeIn<typeof largeAnswers> }>(
  '/Order/confirmLargeGoodsPurchase',
)
/** Also works for an order that a friend is asked to pay. */
export const orderUpdateOrderAddress = changesOrder<OrderParams & { user_address_id: string }>('/Order/updateOrderAddress')

export const mergingRefusals = {
  tooExpensive: 4203,
  tooHeavy: 4204,
  /** One of the orders is too large to be merged, or is in a box that must stay closed. */
  neverTogether: 4209,
}

type MergeParams = { order_sns: string[]; user_address_id: string }
export const orderGetCanCombineOrderList = get<MergeParams, CombineOrderList>('/Order/getCanCombineOrderList', combineOrderList)
/** `mergingRefusals` are explained in a dialog, since they are too long for a toast. */
const combine = changesOrder<MergeParams, OrderParams>('/Order/combineOrder', record({ order_sn: jsonToString }))
/** The back end may ask a question first: `answers` has the parameters that the user's answer adds. */
export async function orderCombineOrder(params: MergeParams, answers: Params = {}) {
  const { order_sn } = await combine({ ...params, ...answers })
  if (!order_sn) throw new LostResponse('没有收到回复，请先到“我的订单”查看是否已提交')
  return order_sn
}
export const orderUndoCombineOrder = changesOrder('/Order/undoCombineOrder')

/** An empty response means that there is no video yet. */
const videoUrl: Reader<string> = (json) => {
  if (typeof (json ?? '') !== 'string') throw unreadable("isn't a text")
  return jsonToString(json)
}
export const orderGetWarehouseVideoUrl = get<OrderParams, string>('/Order/getWarehouseVideoUrl', videoUrl)

/** Asks whether the user may play a game after paying an order. Returns the link to the game. */
export const spinsCheck = postQuietly<OrderParams & { uid: string }, { action: string } | undefined>(
  '/Spins/check',
  orNone(record({ action: jsonToString })),
  onActivityHost,
)

export type { combine, getDetailV2, getListV1 }
