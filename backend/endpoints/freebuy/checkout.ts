import { areConflicting } from '../../../src/api/checkout/serviceKinds.ts'
import type * as api from '../../../src/api/freebuy/application.ts'
import type { OrderGoodsLine } from '../../../src/api/orders/orderGoods.ts'
import { closedBoxText, objectionToChosen, readServices } from '../../catalogue/prices/services.ts'
import {
  type Endpoints,
  type FieldsOf,
  isYes,
  type JsonOf,
  parseIds,
  parseObject,
  Refusal,
  type ResponseOf,
} from '../../endpoint.ts'
import type { Shopper } from '../../market.ts'
import { addressesOf } from '../../people/account/addresses.ts'
import { freePurchasesOf } from '../../people/freebuy/index.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { choicesIn, instructionsIn, isCouponRefused, verifyIdentity } from '../checkout/helpers/order.ts'
import { mustIdentify, previewRecord } from '../checkout/helpers/preview.ts'

const parseWishIds = (json?: string) => parseIds(json, '请选择要提交的商品', 4817)

function itemsFor(shopper: Shopper, ids: string[]) {
  const purchases = freePurchasesOf(shopper)
  return purchases.withMemberPrices(ids.map((id) => purchases.wishes.findOrRefuse(id)))
}

/** Shows an application as an order, but without the questions about fragile goods and fast buying. */
function preview(
  shopper: Shopper,
  fields: FieldsOf<typeof api.freePurchaseFreePurchasePreview>,
): ResponseOf<typeof api.freePurchaseFreePurchasePreview> {
  const ids = parseWishIds(fields.ids)
  const items = itemsFor(shopper, ids)
  const quote = ordersOf(shopper).quote(items, choicesIn(fields))
  const {
    fragile_preview: _,
    credit_second_info: __,
    goods_list = [],
    ...record
  } = previewRecord(shopper, {
    quote,
    ids,
    payId: fields.pay_id,
    usesBalance: isYes(fields.use_balance_deduct),
    isRefused: isCouponRefused(fields, quote),
  })
  return { ...record, goods_list: goods_list.map(withServices), need_verify: mustIdentify(shopper, { items }) }
}

const withServices = (line: JsonOf<OrderGoodsLine>): JsonOf<OrderGoodsLine> => {
  const { value_add_text, ...services } = line.value_add_service ?? {}
  return { ...line, value_add_service: { ...services, value_add_text: value_add_text || '可选服务' } }
}

/** The shopper pays once the service has agreed. */
export const freePurchaseCheckout: Endpoints = {
  '/FreePurchase/freePurchasePreview': (fields: FieldsOf<typeof api.freePurchaseFreePurchasePreview>, { user }) =>
    preview(user, fields),

  '/FreePurchase/attachValueAddService': ({ id, vas_options }: FieldsOf<typeof api.attachValueAddService>, { user }) => {
    const wish = freePurchasesOf(user).wishes.findOrRefuse(id)
    const chosen = readServices(parseObject(vas_options))
    const objection = areConflicting(chosen) ? closedBoxText : objectionToChosen(chosen, wish.goods)
    if (objection) throw new Refusal(4818, objection)
    wish.services = chosen
  },

  '/FreePurchase/submitReview': (fields: FieldsOf<typeof api.freePurchaseSubmitReview>, { user, market }) => {
    const purchases = freePurchasesOf(user)
    const ids = parseWishIds(fields.cart_ids)
    const items = itemsFor(user, ids)
    if (mustIdentify(user, { items })) verifyIdentity(user, market, fields)
    purchases.apply(ids, {
      choices: choicesIn(fields),
      payId: fields.pay_id,
      address: fields.user_address_id ? addressesOf(user).findOrRefuse(fields.user_address_id) : undefined,
      options: instructionsIn(fields),
    })
  },
}
