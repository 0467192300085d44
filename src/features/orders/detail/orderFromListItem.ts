import type { OrderListItem } from '~/api/orders/listItem'
import { type Order, order } from '~/api/orders/order'
import { countPieces, goodsOf } from '~/api/orders/orderGoods'

export const orderFromListItem = (item: OrderListItem): Order =>
  order({
    ...item,
    // If the list doesn't say what the warehouse is doing, the page starts with the buttons of an order that is just stored.
    status: item.status || '0',
    status_desc: item.status_desc.split('|').at(-1),
    top_tips_desc: item.bottom_tips_desc,
    // The list knows what the order costs, but not how much the user still has to pay.
    pay_amount_jp: '',
    // The list only sends a text for this button if the parcel is packed and its freight is unpaid.
    isPrePackageCompleted: Boolean(item.btn_map?.choose_express_btn_text),
    buy_goods_count: countPieces(item.goods_list),
    order_goods_list: item.goods_list.map((line) => ({
      ...line,
      ...goodsOf(line),
      spu_str: line.goods?.spu_str,
      tags: line.goods?.tags,
      tags_v2: line.goods?.tags_v2,
      goods_price_jp: line.goods?.goods_price_jp || line.price_jp,
    })),
    // This button is the leftmost, so it waits for the others, some of which only the page knows.
    can_priority_purchase: false,
    // The list doesn't know the time of this event. The blank keeps its space until the order has loaded.
    order_change: [{ note: item.status_desc.split('|').at(-1), created_at: '\u00a0' }],
    express_info: item.express_info && { express_list: [item.express_info] },
  })
