import type { OrderListItem } from '~/api/orders/listItem'
import { type Order, order } from '~/api/orders/order'
import { piecesIn } from '~/api/orders/orderGoods'
import { goodsOf } from '../goodsOf'

/** What the list knows of an order, in the places where its page shows it. */
export const knownOrder = (item: OrderListItem): Order =>
  order({
    ...item,
    status_desc: item.status_desc.split('|').at(-1),
    top_tips_desc: item.bottom_tips_desc,
    buy_goods_count: piecesIn(item.goods_list),
    order_goods_list: item.goods_list.map((line) => ({
      ...line,
      ...goodsOf(line),
      spu_str: line.goods?.spu_str,
      goods_price_jp: line.goods?.goods_price_jp || line.price_jp,
    })),
    express_info: item.express_info && { express_list: [item.express_info] },
  })
