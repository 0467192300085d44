import type { OrderListItem } from '~/api/orders/listItem'
import { type Order, order } from '~/api/orders/order'
import { piecesIn } from '~/api/orders/orderGoods'
import { goodsOf } from '../goodsOf'

/** What the list knows of an order, in the places where its page shows it. */
export const knownOrder = (item: OrderListItem): Order =>
  order({
    ...item,
    // A list that doesn't tell what the warehouse is doing offers the same buttons as for an order that just lies there.
    status: item.status || '0',
    status_desc: item.status_desc.split('|').at(-1),
    top_tips_desc: item.bottom_tips_desc,
    // The list tells what the order costs, and not how much of it is still to be paid.
    pay_amount_jp: '',
    // A list gives the button for the way home words of its own only where the parcel is packed and waits for its freight.
    isPrePackageCompleted: Boolean(item.btn_map?.choose_express_btn_text),
    buy_goods_count: piecesIn(item.goods_list),
    order_goods_list: item.goods_list.map((line) => ({
      ...line,
      ...goodsOf(line),
      spu_str: line.goods?.spu_str,
      tags: line.goods?.tags,
      tags_v2: line.goods?.tags_v2,
      goods_price_jp: line.goods?.goods_price_jp || line.price_jp,
    })),
    // Further offers for a paid order stand behind this one, and only its page knows them.
    can_priority_purchase: false,
    // The list doesn't say since when the order has been there. That line stands empty until its page knows.
    order_change: [{ note: item.status_desc.split('|').at(-1), created_at: '\u00a0' }],
    express_info: item.express_info && { express_list: [item.express_info] },
  })
