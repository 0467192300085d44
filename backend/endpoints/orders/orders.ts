import { oneOf } from '../../../src/api/client/read.ts'
import * as api from '../../../src/api/orders/operations.ts'
import { orderListTabs } from '../../../src/api/orders/tabs.ts'
import type { ApiRequest } from '../../ApiRequest.ts'
import { pageOf } from '../../catalogue/lists.ts'
import { timeText } from '../../catalogue/time.ts'
import { type Endpoints, type FieldsOf, Refusal, type ResponseOf } from '../../endpoint.ts'
import { addressesOf } from '../../people/account/addresses.ts'
import { markAsLarge } from '../../people/largeGoods.ts'
import { ordersOf } from '../../people/orders/index.ts'
import type { Orders } from '../../people/orders/Orders.ts'
import { assertAddressable, type Order, orderedAt } from '../../people/orders/order.ts'
import { storedSince } from '../../people/orders/warehouse/examination.ts'
import { warehousePhotoUrl } from '../../people/orders/warehouse/warehousePhotoUrl.ts'
import { buyAtOnce } from './helpers/buyAtOnce.ts'
import { orderRecord } from './records/detail.ts'
import { changedAt, listItem } from './records/listItem.ts'

/** Each order in the list shows the chosen time. */
const sorting = {
  created_desc: { label: '下单时间最近', timeOf: orderedAt, way: -1 },
  created_asc: { label: '下单时间最早', timeOf: orderedAt, way: 1 },
  changed_desc: { label: '最近更新', timeOf: changedAt, way: -1 },
}
const isSorting = (key: string): key is keyof typeof sorting => Object.hasOwn(sorting, key)

const isFoundBy = ({ sn, items, children }: Order, words: string): boolean =>
  sn.toLowerCase().includes(words) ||
  items.some(({ goods }) => [goods.name, goods.nameZh].some((name) => name.toLowerCase().includes(words))) ||
  children.some((child) => isFoundBy(child, words))

const detail = ({ order_sn }: FieldsOf<typeof api.getDetailV2>, { user }: ApiRequest): ResponseOf<typeof api.orderGetDetailV2> =>
  orderRecord(ordersOf(user).findVisibleOrRefuse(order_sn), ordersOf(user))

export const onOrder =
  (act: (all: Orders, order: Order) => void): Endpoints[string] =>
  ({ order_sn }: FieldsOf<typeof api.orderCancelOrder>, { user }) => {
    const all = ordersOf(user)
    act(all, all.findOrRefuse(order_sn))
  }

/** A repeated request gets the same response as the first one, and changes nothing. */
export const orders: Endpoints = {
  '/Order/getListV1': (
    { order_status, page, count, keywords = '', sort_by = '' }: FieldsOf<typeof api.getListV1>,
    { user },
  ): ResponseOf<typeof api.orderGetListV1> => {
    const all = ordersOf(user)
    const current = isSorting(sort_by) ? sort_by : 'created_desc'
    const { timeOf, way } = sorting[current]
    const found = all
      .onTab(oneOf(orderListTabs, orderListTabs.all)(order_status))
      .filter((order) => isFoundBy(order, keywords.trim().toLowerCase()))
    const sorted = found.sort((a, b) => way * (timeOf(a) - timeOf(b)))
    return {
      list: pageOf(sorted, page, Number(count) || 10).list.map((order) => ({
        ...listItem(order, all),
        sort_time: timeText(timeOf(order)),
      })),
      sort_meta: {
        current,
        default: 'created_desc',
        options: Object.entries(sorting).map(([key, { label }]) => ({ key, label })),
      },
    }
  },
  '/Order/getDetailV2': detail,
  '/Order/getByOrderSn': detail,

  '/Order/cancelOrder': onOrder((all, order) => all.cancel(order)),
  '/Order/userRefundOrder': onOrder((all, order) => all.refund(order)),
  '/Order/confirmReceive': onOrder((all, order) => all.receive(order)),
  '/Order/delOrder': onOrder((all, order) => all.remove(order)),
  '/Order/updateOrderAddress': ({ order_sn, user_address_id }: FieldsOf<typeof api.orderUpdateOrderAddress>, { user }) => {
    const orders = ordersOf(user)
    const order = orders.findOrRefuse(order_sn)
    assertAddressable(order, 'stored')
    orders.changeAddress(order, addressesOf(user).findOrRefuse(user_address_id))
  },
  '/Order/confirmLargeGoodsPurchase': (
    { order_sn, can_purchase }: FieldsOf<typeof api.orderConfirmLargeGoodsPurchase>,
    { user },
  ) => {
    const all = ordersOf(user)
    const answer = oneOf(api.largeAnswers)(can_purchase)
    if (!answer) throw new Refusal(1, '请选择是否继续下单')
    const order = all.findOrRefuse(order_sn)
    const isWanted = answer === api.largeAnswers.buy
    all.resolveLarge(order, isWanted)
    if (isWanted) for (const { goods, isLarge } of order.items) if (isLarge) markAsLarge(user, goods)
  },
  '/Order/useCreditSecondForAutoPurchase': ({ order_sn }: FieldsOf<typeof api.orderUseCreditSecondForAutoPurchase>, { user }) =>
    buyAtOnce(user, order_sn),

  '/Order/getWarehouseVideoUrl': (
    { order_sn }: FieldsOf<typeof api.orderGetWarehouseVideoUrl>,
    { user },
  ): ResponseOf<typeof api.orderGetWarehouseVideoUrl> => {
    const order = ordersOf(user).findVisibleOrRefuse(order_sn)
    return storedSince(order) ? `${warehousePhotoUrl(order.items[0]?.goods, '-carton')}?w=800` : ''
  },
  '/Spins/check': () => null,
}
