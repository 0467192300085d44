import { writeUserLog } from '~/device/userLog'
import { changesOrder } from '../client/changes'
import { type CodeIn, jsonToString, orNone, type Reader, record } from '../client/read'
import { ApiError, get, LostResponse, mayHaveArrived, onActivityHost, type Params, postQuietly } from '../client/request'
import { type OrderListPage, orderListPage } from './listItem'
import { type CombineOrderList, combineOrderList } from './merging'
import { type Order, orderOrNone } from './order'
import type { OrderListCode } from './tabs'

type OfOrder = { order_sn: string }

type ListAsked = {
  order_status: OrderListCode
  /** The number of the page, counted from 1. */
  page: number
  /** Words that the order's number or the name of one of its goods contains. */
  keywords?: string
  /** How the list is sorted, by one of the keys that it offers itself. */
  sort_by?: string
}
/** How many orders a full page holds. A shorter page is the last one. */
export const ordersOnPage = 10
const getListV1 = get<ListAsked & { count: number }, OrderListPage>('/Order/getListV1', orderListPage)
export const orderGetListV1 = ({ order_status, page, keywords, sort_by }: ListAsked) =>
  getListV1({
    order_status,
    page,
    count: ordersOnPage,
    ...(keywords !== undefined && { keywords }),
    ...(sort_by && { sort_by }),
  })

const getDetailV2 = get<OfOrder, Order | undefined>('/Order/getDetailV2', orderOrNone)
const getByOrderSn = get<OfOrder, Order | undefined>('/Order/getByOrderSn', orderOrNone)
/** The order was deleted, or never was. */
export const noSuchOrder = 4001
/** Reads all that the back end knows of an order. Where the usual operation fails, an older one is asked. */
export async function orderGetDetailV2(asked: OfOrder) {
  const order = await getDetailV2(asked).catch((error) => {
    if (error instanceof ApiError && !mayHaveArrived(error)) throw error
    writeUserLog('getDetailV2 fallback', error)
    return getByOrderSn(asked)
  })
  if (!order) throw new ApiError('订单不存在', noSuchOrder)
  return order
}

export const orderCancelOrder = changesOrder('/Order/cancelOrder')
export const orderDelOrder = changesOrder('/Order/delOrder')
export const orderConfirmReceive = changesOrder('/Order/confirmReceive')
/** Refused with `alreadyBought` once the goods were bought from the seller, and with `tooLateToRefund` later on. */
export const orderUserRefundOrder = changesOrder('/Order/userRefundOrder')
export const alreadyBought = 4109
export const tooLateToRefund = 4104

/** Has the service buy the goods of an order right away, for one of the user's coupons. */
export const orderUseCreditSecondForAutoPurchase = changesOrder('/Order/useCreditSecondForAutoPurchase')
/** Whether the user still wants an item that turned out to be large. */
export const largeAnswers = { buy: 1, cancel: 2 } as const
export const orderConfirmLargeGoodsPurchase = changesOrder<OfOrder & { can_purchase: CodeIn<typeof largeAnswers> }>(
  '/Order/confirmLargeGoodsPurchase',
)
/** Changes where an order goes, also one that a friend is asked to pay. */
export const orderUpdateOrderAddress = changesOrder<OfOrder & { user_address_id: string }>('/Order/updateOrderAddress')

/** Why the back end refuses to merge orders. The app shows these refusals in a dialog, since they are too long for a toast. */
export const mergingRefusals = {
  tooDear: 4203,
  tooHeavy: 4204,
  /** One of the orders is too large to be merged, or lies in a box that must stay closed. */
  neverTogether: 4209,
}

/** Several orders for one parcel: their numbers, in JSON, and where they go together. */
type Merge = { order_sns: string; user_address_id: string }
export const orderGetCanCombineOrderList = get<Merge, CombineOrderList>('/Order/getCanCombineOrderList', combineOrderList)
const combine = changesOrder<Merge, OfOrder>('/Order/combineOrder', record({ order_sn: jsonToString }))
/**
 * Merges several orders into one, and returns its number. The back end may ask the user something first; `agreed` holds the
 * parameters that their answer adds.
 */
export async function orderCombineOrder(merge: Merge, agreed: Params = {}) {
  const { order_sn } = await combine({ ...merge, ...agreed })
  if (!order_sn) throw new LostResponse('没有收到回复，请先到“我的订单”查看是否已提交')
  return order_sn
}
export const orderUndoCombineOrder = changesOrder('/Order/undoCombineOrder')

/** Reads the address of a video. Anything but a text, or no answer at all, means that there is no video yet. */
const filmAddress: Reader<string> = (json) => {
  if (typeof (json ?? '') !== 'string') throw new TypeError('a film has something else in place of its address')
  return jsonToString(json)
}
/** The video that shows how the goods came into the warehouse. Empty while there is none. */
export const orderGetWarehouseVideoUrl = get<OfOrder, string>('/Order/getWarehouseVideoUrl', filmAddress)

/** Asks whether the user may play a game for an order that they have just paid. Returns the link to the game. */
export const spinsCheck = postQuietly<OfOrder & { uid: string }, { action: string } | undefined>(
  '/Spins/check',
  orNone(record({ action: jsonToString })),
  onActivityHost,
)

export type { combine, getDetailV2, getListV1 }
