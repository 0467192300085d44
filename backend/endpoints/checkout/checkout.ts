import * as api from '../../../src/api/checkout/checkout.ts'
import { noServices } from '../../../src/api/checkout/serviceKinds.ts'
import { jsonToInt, jsonToString, listOf, record } from '../../../src/api/client/read.ts'
import type { ApiRequest } from '../../ApiRequest.ts'
import { firstOrderShare } from '../../catalogue/prices/bill.ts'
import { servicesOfKind, servicesPrice } from '../../catalogue/prices/services.ts'
import { type Endpoints, type FieldsOf, isYes, parseList, type ResponseOf } from '../../endpoint.ts'
import type { Shopper } from '../../market.ts'
import { isLargeFor } from '../../people/largeGoods.ts'
import { offeredServices } from '../../people/offeredServices.ts'
import { offersOf } from '../../people/offers.ts'
import { goodsOrRefuse } from '../goods/goods.ts'
import { preview, submit } from './helpers/order.ts'
import { fromCart, fromGoods } from './helpers/purchases.ts'
import { speedOffer } from './helpers/speed.ts'

function offerPrice(fields: FieldsOf<typeof api.orderCheaper>, shopper: Shopper) {
  for (const { goods, price = 0 } of fromGoods(shopper, fields).items)
    offersOf(shopper).make(goods, price, isYes(fields.apply_goods_ask))
  return undefined
}

const goodsIn = listOf(record({ pid: jsonToString, service_type: jsonToInt }))

/** In yen. Photos of these goods are offered again at the checkout, after the shopper has declined services. */
const inspectionOfferedFrom = 20_000

/** Leaves out large items, whose photos are free. */
function recommendedServices(
  { goods_list }: FieldsOf<typeof api.valueAddServiceGetRecommendValueAddServiceByGoodsList>,
  { user }: ApiRequest,
): ResponseOf<typeof api.valueAddServiceGetRecommendValueAddServiceByGoodsList> {
  const [photos] = servicesOfKind('pic_type')
  const without = goodsIn(parseList(goods_list)).filter(
    (goods) =>
      !goods.service_type &&
      !isLargeFor(user, goodsOrRefuse(goods.pid)) &&
      (!offeredServices(user).has(goods.pid) || goodsOrRefuse(goods.pid).price >= inspectionOfferedFrom),
  )
  const price = servicesPrice({ ...noServices, pic_type: photos?.type ?? 0 }) * without.length
  return {
    total_original_price_jp: price,
    total_discount_jp: Math.round(price * (1 - firstOrderShare)),
    goods_list: without.map(({ pid }) => ({ pid, ...noServices, pic_type: photos?.type })),
  }
}

export const checkout: Endpoints = {
  '/Order/orderCheck': (fields: FieldsOf<typeof api.orderOrderCheck>, call): ResponseOf<typeof api.orderOrderCheck> =>
    preview(fromCart, fields, call),
  '/Order/buyNowPreview': (fields: FieldsOf<typeof api.orderBuyNowPreview>, call): ResponseOf<typeof api.orderBuyNowPreview> =>
    preview(fromGoods, fields, call),
  '/Order/cheapPreview': (fields: FieldsOf<typeof api.orderCheapPreview>, call): ResponseOf<typeof api.orderCheapPreview> =>
    preview(fromGoods, fields, call),
  '/Order/orderPay': (fields: FieldsOf<typeof api.orderOrderPay>, call): ResponseOf<typeof api.orderOrderPay> =>
    submit(fromCart, fields, call),
  '/Order/buyNow': (fields: FieldsOf<typeof api.orderBuyNow>, call): ResponseOf<typeof api.orderBuyNow> =>
    submit(fromGoods, fields, call),
  '/Order/cheaper': (fields: FieldsOf<typeof api.orderCheaper>, call): ResponseOf<typeof api.orderCheaper> =>
    fields.cheaper_type === api.cheaperTypes.ask ? offerPrice(fields, call.user) : submit(fromGoods, fields, call),
  '/Order/recheckCreditSecond': (
    fields: FieldsOf<typeof api.orderRecheckCreditSecond>,
    { user },
  ): ResponseOf<typeof api.orderRecheckCreditSecond> => {
    // An auction ends at its own time, so it can't be bought faster.
    const items = fields.scene === 'auction' ? [] : (fields.scene === 'cart' ? fromCart : fromGoods)(user, fields).items
    return speedOffer(user, items, isYes(fields.fragile_risk_confirmed))
  },
  '/ValueAddService/getRecommendValueAddServiceByGoodsList': recommendedServices,
}
