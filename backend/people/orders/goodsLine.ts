import type { OrderGoodsLine } from '../../../src/api/orders/orderGoods.ts'
import { buyModelOf } from '../../catalogue/detail/samples/index.ts'
import { canShareOrder, type PurchaseItem, priceOf } from '../../catalogue/prices/bill.ts'
import { yenDigits, yuanDigits } from '../../catalogue/prices/money.ts'
import { servicesText } from '../../catalogue/prices/services.ts'
import { goodsRecord, variantText } from '../../catalogue/records.ts'
import { tagsOf } from '../../catalogue/tags.ts'
import type { JsonOf } from '../../endpoint.ts'

export function goodsLine(item: PurchaseItem, more: JsonOf<OrderGoodsLine> = {}): JsonOf<OrderGoodsLine> {
  const { goods, count, services } = item
  const price = priceOf(item)
  return {
    pid: goods.pid,
    site_id: goods.siteId,
    pname: goods.nameZh,
    price_jp: yenDigits(price),
    buy_count: count,
    presale_time: goods.presaleTime,
    ...services,
    goods: {
      ...goodsRecord(goods, { inChinese: true }),
      have_stock: undefined,
      goods_price_jp: yenDigits(price),
      goods_price_rmb: yuanDigits(price),
      spu_str: variantText(goods),
      tags_v2: tagsOf(goods),
      shop_id: goods.seller.id,
      is_new: goods.isNew,
      purchase_together: canShareOrder(goods),
      buy_model: buyModelOf(goods),
    },
    value_add_service: {
      value_add_text: servicesText(services),
      value_add_list: services.pic_type ? [{ service_type: services.pic_type }] : [],
    },
    ...more,
  }
}
