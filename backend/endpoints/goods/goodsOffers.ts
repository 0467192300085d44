import * as api from '../../../src/api/goods/offers.ts'
import type { goodsGetUsedList } from '../../../src/api/goods/usedGoods.ts'
import { priceNow } from '../../catalogue/auctions.ts'
import type { Goods } from '../../catalogue/goods.ts'
import { pageOf } from '../../catalogue/lists.ts'
import { otherOffersOf, usedOffersOf } from '../../catalogue/offers.ts'
import { domesticShipping } from '../../catalogue/prices/fees.ts'
import { yenDigits } from '../../catalogue/prices/money.ts'
import { goodsLink, goodsRecord } from '../../catalogue/records.ts'
import type { Endpoints, FieldsOf, JsonOf, ResponseOf } from '../../endpoint.ts'
import { goodsOrRefuse } from './goods.ts'
import { findGoodsByUrl } from './goodsLinks.ts'

const typeOf = ({ isNew }: Goods) => (isNew ? api.conditions.new : api.conditions.used)

const freeShipping = { text: '免日本运费', dialog_title: '免日本运费', dialog_content: '寄到东京仓的运费由店铺承担。' }

/** `isKnown`: the shopper comes from the item's page, and sees only the cheapest offer of each other seller. */
function offersRecord(goods: Goods, isKnown: boolean): JsonOf<api.RelShopGoods> {
  const all = [goods, ...otherOffersOf(goods)].sort((a, b) => priceNow(a) - priceNow(b))
  const offers = isKnown
    ? all.filter(({ seller }, index) => seller !== goods.seller && all.findIndex((offer) => offer.seller === seller) === index)
    : all
  const prices = offers.map(priceNow)
  return {
    site_id: goods.siteId,
    pname: goods.name,
    price_info: prices.length ? { min: yenDigits(Math.min(...prices)), max: yenDigits(Math.max(...prices)) } : undefined,
    image_list: goods.pictures.map((picture) => `${picture}?w=800`),
    tags: [goods.condition.name],
    seller_list: offers.map(
      (offer): JsonOf<api.RelShopSeller> => ({
        type: typeOf(offer),
        price: yenDigits(priceNow(offer)),
        origin_price: yenDigits(offer.priceBefore),
        shop_name: offer.seller.nameZh,
        goods_condition: offer.condition.name,
        action: goodsLink(offer.pid),
        free_shipping_tag: domesticShipping(offer) ? undefined : freeShipping,
      }),
    ),
  }
}

const translationsOf = (goods: Goods) =>
  Object.fromEntries([
    [goods.name, goods.nameZh],
    ...[goods, ...otherOffersOf(goods)].map(({ condition }) => [condition.name, condition.nameZh]),
  ])

export const goodsOffers: Endpoints = {
  '/Goods/getRelShopList': ({ pid, origin_pid, translate }: FieldsOf<typeof api.getRelShopList>) => {
    const goods = goodsOrRefuse(pid || origin_pid)
    return translate === '1' ? translationsOf(goods) : offersRecord(goods, Boolean(pid))
  },
  '/Goods/getPriceList': ({ pid }: FieldsOf<typeof api.goodsGetPriceList>): ResponseOf<typeof api.goodsGetPriceList> => {
    const goods = goodsOrRefuse(pid)
    const offers = otherOffersOf(goods).filter(({ condition }) => condition !== goods.condition)
    return offers.map(
      (offer): JsonOf<api.PriceListOffer> => ({
        type: typeOf(offer),
        action: goodsLink(offer.pid),
        price: yenDigits(priceNow(offer)),
        price_type_name: offer.isNew ? '新品' : '二手',
        price_type_desc: offer.condition.name,
        price_type_desc_trans: offer.condition.nameZh,
        shop_name: offer.seller.nameZh,
        free_shipping_desc: domesticShipping(offer) ? '' : '免日本运费',
      }),
    )
  },
  '/Goods/getUsedList': ({ url, page }: FieldsOf<typeof goodsGetUsedList>): ResponseOf<typeof goodsGetUsedList> => {
    const goods = findGoodsByUrl(url)
    const offers = goods ? usedOffersOf(goods) : []
    const { list, hasMore } = pageOf(offers, page)
    return {
      list: list.map((offer) => goodsRecord(offer)),
      price_jp: yenDigits(offers[0]?.price),
      total: offers.length,
      next_page: hasMore,
    }
  },
}
