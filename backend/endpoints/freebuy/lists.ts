import { type ApplicationStatus, applicationStatus } from '../../../src/api/freebuy/codes.ts'
import * as api from '../../../src/api/freebuy/freePurchase.ts'
import type { GoodsListItem } from '../../../src/api/lists/goodsListItem.ts'
import { findShopByUrl } from '../../catalogue/freebuy/shopGoods.ts'
import { findEntry, pageOf } from '../../catalogue/lists.ts'
import { feeOf, groupBySeller } from '../../catalogue/prices/bill.ts'
import { exchangeRate, toYuan, yenDigits, yuanDigits } from '../../catalogue/prices/money.ts'
import { goodsRecord } from '../../catalogue/records.ts'
import { tagsOf } from '../../catalogue/tags.ts'
import { timeText } from '../../catalogue/time.ts'
import { type Endpoints, type FieldsOf, isYes, type JsonOf, parseIds, type ResponseOf } from '../../endpoint.ts'
import type { Shopper } from '../../market.ts'
import type { Application, FreePurchases } from '../../people/freebuy/FreePurchases.ts'
import { freePurchasesOf } from '../../people/freebuy/index.ts'
import type { Wish } from '../../people/freebuy/Wishes.ts'
import { ordersOf } from '../../people/orders/index.ts'

const wishGoodsRecord = ({ goods }: Wish): JsonOf<GoodsListItem> => ({
  ...goodsRecord(goods, { inChinese: true }),
  spu_str: goods.size ?? '',
})

const wishRecord = (wish: Wish): JsonOf<api.Wish> => {
  const { id, goods, count, isTicked } = wish
  return {
    id,
    selected: isTicked,
    buy_count: count,
    pname: goods.nameZh,
    goods: {
      ...wishGoodsRecord(wish),
      settle_service_fee_jp: yenDigits(feeOf(wish)),
      settle_service_fee_rmb: yuanDigits(feeOf(wish)),
      is_new: Number(goods.isNew),
      presale_time: goods.presaleTime,
    },
  }
}

function wishList(shopper: Shopper): ResponseOf<typeof api.freePurchaseGetList> {
  const purchases = freePurchasesOf(shopper)
  const all = purchases.withMemberPrices(purchases.wishes.all)
  const { bill } = ordersOf(shopper).quote(
    all.filter(({ isTicked }) => isTicked),
    { usesCoupon: true },
  )
  return {
    list: groupBySeller(all).map(
      ([{ id, nameZh }, wishes]): JsonOf<api.WishList['list'][number]> => ({
        info: { id, name: nameZh, site_id: id },
        list: wishes.map(wishRecord),
      }),
    ),
    pay_detail: {
      pre_tax_price_jp: yenDigits(bill.goods),
      service_fee_jp: yenDigits(bill.fee),
      picture_fee_jp: yenDigits(bill.services),
      coupon_service_fee_jp: yenDigits(bill.saved),
      pay_amount_jp: yenDigits(bill.total),
      pay_amount: yuanDigits(bill.total),
      exchange_rate: String(exchangeRate),
    },
  }
}

const tabs: Record<ApplicationStatus, (purchases: FreePurchases) => Application[]> = {
  [applicationStatus.inReview]: ({ inReview }) => inReview,
  [applicationStatus.unpaid]: ({ toPay }) => toPay,
  [applicationStatus.refused]: ({ refused }) => refused,
}

function orderRecord(shopper: Shopper, application: Application): JsonOf<api.FreePurchaseOrder> {
  const { sn, items, terms, state, since, reason, order } = application
  const orders = ordersOf(shopper)
  const { bill, balance } = orders.quote(items, terms.choices)
  const due = order?.due.paid ?? bill.total - balance
  const shops = [...new Set(items.map(({ goods }) => goods.seller.nameZh))]
  const isNewShop = items.some(({ goods }) => findShopByUrl(goods.page)?.isNew)
  return {
    order_sn: order?.sn ?? sn,
    order_id: order?.id,
    pay_id: terms.payId,
    deadline: order && Math.round(orders.times.payableUntil(order) / 1000),
    order_price_jp: yenDigits(due),
    order_price_rmb: toYuan(due).toFixed(2),
    reason_desc: reason,
    bottom_tips_desc: state === 'inReview' && isNewShop ? '新站点商品审核需要较长时间，请耐心等待' : '',
    updated_at: timeText(since),
    shop_info: { name: shops.length > 1 ? `${shops[0]} 等${shops.length}家店铺` : shops[0] },
    order_goods_list: items.map(
      (item): JsonOf<api.FreePurchaseOrder['order_goods_list'][number]> => ({
        ...wishGoodsRecord(item),
        tags_v2: tagsOf(item.goods),
        buy_count: item.count,
        enable: application.atFault.includes(item) ? api.atFault : 0,
      }),
    ),
  }
}

const parseWishIds = (json?: string) => parseIds(json, '请选择商品')

export const lists: Endpoints = {
  '/FreePurchase/getList': (_, { user }) => wishList(user),
  '/FreePurchase/batchOperation': ({ ids, selected }: FieldsOf<typeof api.batchOperation>, { user }) =>
    freePurchasesOf(user).wishes.tick(parseWishIds(ids), isYes(selected)),
  '/FreePurchase/userDelByIds': ({ ids }: FieldsOf<typeof api.userDelByIds>, { user }) =>
    freePurchasesOf(user).wishes.remove(parseWishIds(ids)),
  '/FreePurchase/modifyBuyCountById': (
    { id, type, buy_count }: FieldsOf<typeof api.freePurchaseModifyBuyCountById>,
    { user },
  ) => {
    const { wishes } = freePurchasesOf(user)
    wishes.changeCount(wishes.findOrRefuse(id), type === 'decr' ? -Number(buy_count) : Number(buy_count))
  },
  '/FreePurchase/getOrderList': (
    { status, page }: FieldsOf<typeof api.freePurchaseGetOrderList>,
    { user },
  ): ResponseOf<typeof api.freePurchaseGetOrderList> => {
    const applications = findEntry(tabs, status)?.(freePurchasesOf(user)) ?? []
    return pageOf(applications, page, 10).list.map((application) => orderRecord(user, application))
  },
}
