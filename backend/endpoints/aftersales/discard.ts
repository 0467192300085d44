import type {
  DiscardableOrder,
  orderGoodsGetDiscardOrderGoodsList,
  orderGoodsGetDiscardPrice,
} from '../../../src/api/aftersales/discard.ts'
import type { Endpoints, FieldsOf, ResponseOf, Sent } from '../../endpoint.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { countOf, statusOf } from '../../people/orders/order.ts'
import { discardOffer, ordersIn } from '../../people/orders/warehouse/discards.ts'
import { goodsLeftIn } from '../orders/records/goods.ts'

export const discard: Endpoints = {
  '/OrderGoods/getDiscardOrderGoodsList': (
    { order_sn }: FieldsOf<typeof orderGoodsGetDiscardOrderGoodsList>,
    { user },
  ): ResponseOf<typeof orderGoodsGetDiscardOrderGoodsList> => ({
    order_list: ordersIn(ordersOf(user).loose(order_sn))
      .filter(({ items }) => items.some(countOf))
      .map(
        (order): Sent<DiscardableOrder> => ({
          order_sn: order.sn,
          order_status: statusOf(order),
          order_goods_list: goodsLeftIn(order),
        }),
      ),
  }),
  '/OrderGoods/getDiscardPrice': (
    asked: FieldsOf<typeof orderGoodsGetDiscardPrice>,
    { user },
  ): ResponseOf<typeof orderGoodsGetDiscardPrice> => {
    const { yen, description } = discardOffer(ordersOf(user), asked)
    return { total_price_jp: String(yen), description }
  },
}
