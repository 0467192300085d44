import type { OrderGoods } from '../../../../src/api/orders/orderGoods.ts'
import { yenDigits } from '../../../catalogue/prices/money.ts'
import { tagsOf } from '../../../catalogue/tags.ts'
import type { JsonOf } from '../../../endpoint.ts'
import { filingTags } from '../../../people/orders/customs/filing.ts'
import { goodsLine } from '../../../people/orders/goodsLine.ts'
import { canAddServices, countOf, type Order, type OrderItem } from '../../../people/orders/order.ts'
import { discardsOf } from '../../../people/orders/warehouse/discards.ts'
import { checkRecords, photosOf } from '../../../people/orders/warehouse/examination.ts'

export function orderGoodsRecord(item: OrderItem, order: Order): JsonOf<OrderGoods> {
  const { goods, id, price, isMissing } = item
  const line = goodsLine(item, { order_goods_id: id, pay_src: order.options.source })
  const services = line.value_add_service
  const isThere = countOf(item) > 0
  return {
    ...line,
    goods_price_jp: yenDigits(price),
    pimg: goods.pictures[0],
    spu_str: line.goods?.spu_str,
    tags_v2: [...tagsOf(goods), ...(isThere ? filingTags(item, order) : [])],
    value_add_service: !isThere
      ? undefined
      : services?.value_add_text || item.isLarge || !canAddServices(order)
        ? services
        : { value_add_text: '添加增值服务' },
    stockout_info: isMissing
      ? '商品已售罄，这件商品的款项已退回'
      : order.endedBy?.includes(item)
        ? '商品已售罄，订单款项已退回'
        : '',
    pic_info: photosOf(item, order),
    entry_check_status_list: checkRecords(item, order),
    others: { pimgs: goods.pictures.map((image_url) => ({ image_url })) },
    ...discardsOf(item),
  }
}

export const goodsLeftIn = (order: Order): JsonOf<OrderGoods>[] =>
  order.items.filter(countOf).map((item): JsonOf<OrderGoods> => ({ ...orderGoodsRecord(item, order), buy_count: countOf(item) }))
