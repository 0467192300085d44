import type * as api from '../../../src/api/aftersales/discard.ts'
import type { Endpoints, FieldsOf, JsonOf, ResponseOf } from '../../endpoint.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { countOf, statusOf } from '../../people/orders/order.ts'
import { discardOffer, ordersIn } from '../../people/orders/warehouse/discards.ts'
import { goodsLeftIn } from '../orders/records/goods.ts'

export const discard: Endpoints = {
  '/OrderGoods/getDiscardOrderGoodsList': (
    { order_sn }: FieldsOf<typeof api.orderGoodsGetDiscardOrderGoodsList>,
    { user },
  ): ResponseOf<typeof api.orderGoodsGetDiscardOrderGoodsList> => ({
    order_list: ordersIn(ordersOf(user).findUnpackedOrRefuse(order_sn))
      .filter(({ items }) => items.some(countOf))
      .map(
        (order): JsonOf<api.DiscardableOrder> => ({
          order_sn: order.sn,
          order_status: statusOf(order),
          order_goods_list: goodsLeftIn(order),
        }),
      ),
  }),
  '/OrderGoods/getDiscardPrice': (
    fields: FieldsOf<typeof api.orderGoodsGetDiscardPrice>,
    { user },
  ): ResponseOf<typeof api.orderGoodsGetDiscardPrice> => {
    const { yen, description } = discardOffer(ordersOf(user), fields)
    return { total_price_jp: String(yen), description }
  },
}
