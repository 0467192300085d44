import type * as api from '../../../src/api/checkout/cart.ts'
import type { cartGetCartNum } from '../../../src/api/checkout/cartNum.ts'
import { areConflicting } from '../../../src/api/checkout/serviceKinds.ts'
import { jsonToObject, jsonToString, listOf, record } from '../../../src/api/client/read.ts'
import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { objectionToBuying, quantityStepOf } from '../../catalogue/amounts.ts'
import { priceNow } from '../../catalogue/auctions.ts'
import { isLive } from '../../catalogue/detail/samples/index.ts'
import { billOf, canShareOrder, feeOf, goodsPrice, groupBySeller } from '../../catalogue/prices/bill.ts'
import { domesticShipping, freeShippingFrom } from '../../catalogue/prices/fees.ts'
import { exchangeRate, inYen, toYuan, yenDigits, yuanDigits } from '../../catalogue/prices/money.ts'
import { closedBoxText, readServices, servicesText } from '../../catalogue/prices/services.ts'
import { goodsRecord, variantText } from '../../catalogue/records.ts'
import type { Seller } from '../../catalogue/sellers.ts'
import { findSite, liveRoom } from '../../catalogue/sites.ts'
import { tagsOf } from '../../catalogue/tags.ts'
import { endOfDayText } from '../../catalogue/time.ts'
import {
  type Endpoints,
  type FieldsOf,
  isYes,
  type JsonOf,
  parseIds,
  parseList,
  parseObject,
  Refusal,
  type ResponseOf,
} from '../../endpoint.ts'
import type { Shopper } from '../../market.ts'
import { linkedDrawing, webPageLink } from '../../pages/parts/cards.ts'
import { type CartEntry, cartOf } from '../../people/cart.ts'
import { ordersOf } from '../../people/orders/index.ts'
import { withMemberTerms } from '../../people/orders/quote.ts'
import { sellersAboveLimit } from '../../people/orders/together/parcelLimit.ts'
import { goodsOrRefuse } from '../goods/goods.ts'

const entryRecord = (entry: CartEntry): JsonOf<api.CartGoods> => {
  const { id, goods, count, isTicked, services, priceThen, source } = entry
  const objection = objectionToBuying(goods, false)
  return {
    id,
    pname: goods.nameZh,
    buy_count: count,
    selected: isTicked,
    ...services,
    save_price: Math.round(toYuan(priceNow(goods) - priceThen) * 10) / 10,
    invalid_reason: objection && `商品${objection}`,
    pay_src: source,
    goods: {
      ...goodsRecord(goods, { inChinese: true }),
      spu_str: variantText(goods),
      tags_v2: tagsOf(goods),
      settle_service_fee_jp: yenDigits(feeOf(entry)),
      settle_service_fee_rmb: yuanDigits(feeOf(entry)),
      presale_time: goods.presaleTime,
      stock_validate_msg: objection,
      purchase_together: canShareOrder(goods),
      others: { per_add_count: quantityStepOf(goods) },
    },
    value_add_service: { value_add_text: servicesText(services) },
  }
}

function shopRecord(seller: Seller, entries: CartEntry[]): JsonOf<api.CartList['list'][number]> {
  const costsShipping = entries.some(({ goods }) => domesticShipping(goods))
  const missing = freeShippingFrom - goodsPrice(entries.filter(({ isTicked }) => isTicked))
  const tip = `在同一店铺购买满${inYen(freeShippingFrom)}，店铺寄到东京仓的运费全免。`
  const isShow = entries.some(({ goods }) => isLive(goods))
  return {
    info: {
      site_id: seller.siteId,
      name: findSite(seller.siteId)?.cnName,
      shop_name: seller.nameZh,
      ...(isShow && { site_id: siteIds.live, shop_name: liveRoom, valid_time: endOfDayText() }),
      ...(seller.isBusiness &&
        costsShipping &&
        (missing <= 0
          ? { free_shipping_tag: { text: '免日本运费', dialog_title: '免日本运费', dialog_content: tip } }
          : { free_shipping_desc: `再买${inYen(missing)}免日本运费`, free_shipping_tip: tip })),
    },
    list: entries.map(entryRecord),
  }
}

/** Goods from the live show of a shop are a group of their own. */
const groupByShop = (entries: CartEntry[]) =>
  [false, true].flatMap((isShow) => groupBySeller(entries.filter(({ goods }) => isLive(goods) === isShow)))

function cartRecord(shopper: Shopper, isJoined: boolean): ResponseOf<typeof api.cartGetList> {
  const cart = cartOf(shopper)
  const [entries, ticked] = [withMemberTerms(shopper, cart.entries), withMemberTerms(shopper, cart.ticked)]
  const { bill } = ordersOf(shopper).quote(ticked, { usesCoupon: true, isJoined })
  const { handling } = billOf(ticked)
  return {
    list: groupByShop(entries.filter(({ goods }) => !objectionToBuying(goods, false))).map(([seller, some]) =>
      shopRecord(seller, some),
    ),
    invalid_list: entries.filter(({ goods }) => objectionToBuying(goods, false)).map(entryRecord),
    chunk_order_list: sellersAboveLimit(ticked).map(({ seller, yuan }) => ({
      site_id: seller.siteId,
      shop_name: seller.nameZh,
      shop_price_sum: yuan.toFixed(2),
    })),
    detail: {
      pay_amount: yuanDigits(bill.total),
      pay_amount_jp: yenDigits(bill.total),
      pre_tax_price_jp: yenDigits(bill.goods),
      shipping_fee_jp: yenDigits(bill.shipping),
      trafficker_fee_jp: yenDigits(handling),
      service_fee_jp: yenDigits(bill.fee),
      picture_fee_jp: yenDigits(bill.services),
      coupon_service_fee_jp: yenDigits(bill.saved),
      exchange_rate: String(exchangeRate),
      together_show: isJoined,
      together_detail: { together_diff_fee_jp: handling - bill.handling },
    },
    top_ad: [linkedDrawing('banner-shipping-strip', webPageLink('/Help/logistics'))],
  }
}

const attachedIn = listOf(record({ id: jsonToString, vas_options: jsonToObject }))
const parseEntryIds = (json?: string) => parseIds(json, '请选择商品')

export const cart: Endpoints = {
  '/Cart/getCartNum': (_, { user }): ResponseOf<typeof cartGetCartNum> => cartOf(user).pieces,
  '/Cart/getList': ({ purchase_together }: FieldsOf<typeof api.cartGetList>, { user }) =>
    cartRecord(user, isYes(purchase_together)),
  '/Cart/userAddCart': ({ pid, buy_count = '1', vas_options, pay_src }: FieldsOf<typeof api.userAddCart>, { user }) => {
    const services = vas_options ? readServices(parseObject(vas_options)) : undefined
    cartOf(user).add(goodsOrRefuse(pid), Number(buy_count), { services, source: pay_src })
  },
  '/Cart/userDelByIds': ({ ids }: FieldsOf<typeof api.userDelByIds>, { user }) => cartOf(user).remove(parseEntryIds(ids)),
  '/Cart/batchOperation': ({ ids, selected }: FieldsOf<typeof api.batchOperation>, { user }) => {
    const entries = parseEntryIds(ids).map((id) => cartOf(user).findOrRefuse(id))
    for (const entry of entries) entry.isTicked = isYes(selected)
  },
  '/Cart/modifyBuyCountById': ({ id, type, buy_count }: FieldsOf<typeof api.cartModifyBuyCountById>, { user }) => {
    const entry = cartOf(user).findOrRefuse(id)
    const change = Number(buy_count) * quantityStepOf(entry.goods)
    cartOf(user).setCount(entry, type === 'incr' ? entry.count + change : entry.count - change)
  },
  '/Cart/refreshCart': (_, { user }) => void cartOf(user),
  '/Cart/choosePicType': ({ id = '' }: FieldsOf<typeof api.choosePicType>, { user }) => {
    for (const entry of id.split(',').map((one) => cartOf(user).findOrRefuse(one)))
      entry.services = { ...entry.services, pic_type: 0 }
  },
  '/Cart/attachValueAddService': ({ id, vas_options }: FieldsOf<typeof api.attachValueAddService>, { user }) => {
    const chosen = readServices(parseObject(vas_options))
    if (areConflicting(chosen)) throw new Refusal(1, closedBoxText)
    cartOf(user).findOrRefuse(id).services = chosen
  },
  '/Cart/batchAttachValueAddService': ({ attach_list }: FieldsOf<typeof api.batchAttachValueAddService>, { user }) => {
    for (const { id, vas_options } of attachedIn(parseList(attach_list))) {
      const entry = cartOf(user).findOrRefuse(id)
      entry.services = readServices({ ...entry.services, ...vas_options })
    }
  },
}
