import type * as api from '../../../src/api/orders/owedFees.ts'
import type { Endpoints, FieldsOf, JsonOf, ResponseOf } from '../../endpoint.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { statusText } from '../../people/orders/order.ts'
import { debtsIn, type ParcelFee, shippingFeesOf } from '../../people/orders/shipping/owedFees.ts'

const feeRecord = ({ order, title, yen }: ParcelFee): JsonOf<api.OwedFee> => ({
  order_sn: order.sn,
  order_status_desc: statusText(order),
  fee_type_desc: title,
  fee_jp: String(yen),
})

export const owedFees: Endpoints = {
  /** `order_sn` can have several numbers, joined by commas, before orders are merged. */
  '/Express/getExpressDiffPriceDetail': (
    { order_sn = '' }: FieldsOf<typeof api.expressGetExpressDiffPriceDetail>,
    { user },
  ): ResponseOf<typeof api.expressGetExpressDiffPriceDetail> => {
    const orders = order_sn.split(',').map((sn) => ordersOf(user).findVisibleOrRefuse(sn))
    return { list: orders.flatMap(shippingFeesOf).map(feeRecord) }
  },
  '/Express/getExpressAdditionalFeeList': (
    { parcel_sn = '' }: FieldsOf<typeof api.expressGetExpressAdditionalFeeList>,
    { user },
  ): ResponseOf<typeof api.expressGetExpressAdditionalFeeList> => ({ list: debtsIn(user, parcel_sn).map(feeRecord) }),
}
