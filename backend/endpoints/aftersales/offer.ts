import type { valueAddServiceGetOrderValueAddServiceList } from '../../../src/api/aftersales/services.ts'
import { type Endpoints, type FieldsOf, Refusal, type ResponseOf } from '../../endpoint.ts'
import { ordersOf } from '../../people/orders/index.ts'
import type { Orders } from '../../people/orders/Orders.ts'
import { reweighFee } from '../../people/orders/warehouse/reweighing.ts'
import { photosAtDeparture } from '../../people/orders/warehouse/services.ts'
import { splitPlanOf } from '../../people/orders/warehouse/splitPlan.ts'
import { findSplittableOrRefuse } from '../../people/orders/warehouse/splits.ts'
import { photoUrl } from '../../pictures/urls.ts'

type OrderFields = { order_sn: string }

const checkUnpacked = (orders: Orders, { order_sn }: OrderFields) => orders.findUnpackedOrRefuse(order_sn)
const checkNotPhotographed = (orders: Orders, fields: OrderFields) => {
  const photos = photosAtDeparture([checkUnpacked(orders, fields)])
  if (photos) throw new Refusal(1, photos === 'free' ? '已赠送出库返图' : '已申请出库返图')
}
const checkSplittable = (orders: Orders, { order_sn }: OrderFields) => findSplittableOrRefuse(orders, order_sn)
const checkEvenlySplittable = (orders: Orders, fields: OrderFields) =>
  splitPlanOf(checkSplittable(orders, fields)).assertPackageCount(2)

/** `ask` throws a refusal if the order can't have the service. */
const services: { title: string; icon: string; page: string; ask: (orders: Orders, fields: OrderFields) => unknown }[] = [
  { title: '出库返图', icon: '1f5bc-fe0f', page: 'outgoing_image', ask: checkNotPhotographed },
  { title: '重新称重', icon: '2696-fe0f', page: 'reweigh', ask: reweighFee },
  { title: '拆单发货', icon: '2702-fe0f', page: 'split_order/apply', ask: checkSplittable },
  { title: '平均拆单', icon: '1f4da', page: 'split_order/average', ask: checkEvenlySplittable },
  { title: '申请弃件', icon: '1f5d1-fe0f', page: 'discard', ask: checkUnpacked },
]

function refusalText(ask: () => unknown) {
  try {
    ask()
    return ''
  } catch (error) {
    if (error instanceof Refusal) return error.message
    throw error
  }
}

export const offer: Endpoints = {
  '/ValueAddService/getOrderValueAddServiceList': (
    { order_sn = '' }: FieldsOf<typeof valueAddServiceGetOrderValueAddServiceList>,
    { user },
  ) => {
    const orders = ordersOf(user)
    orders.findVisibleOrRefuse(order_sn)
    const value_add_list: ResponseOf<typeof valueAddServiceGetOrderValueAddServiceList> = services.map(
      ({ title, icon, page, ask }) => {
        const error_tips = refusalText(() => ask(orders, { order_sn }))
        return {
          title,
          icon: photoUrl(`icon-${icon}`),
          can_select: !error_tips,
          error_tips,
          action: `vo://mall/${page}?order_sn=${order_sn}`,
        }
      },
    )
    return { value_add_list }
  },
}
