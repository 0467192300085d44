import { type goodsGetGoodsByOriginUrlV1, linkTypes } from '../../../src/api/goods/goodsLinks.ts'
import { priceNow } from '../../catalogue/auctions.ts'
import { findShopByUrl } from '../../catalogue/freebuy/shopGoods.ts'
import { findGoods } from '../../catalogue/goods.ts'
import { yenDigits } from '../../catalogue/prices/money.ts'
import { goodsRecord } from '../../catalogue/records.ts'
import { findSite, findSiteByUrl } from '../../catalogue/sites.ts'
import type { Endpoints, FieldsOf, ResponseOf } from '../../endpoint.ts'

export const findGoodsByUrl = (url = '') =>
  url
    .split(/[^\w-]+/)
    .map((word) => findGoods(word))
    .find(Boolean)

export const goodsLinks: Endpoints = {
  '/Goods/getGoodsByOriginUrlV1': ({
    url = '',
  }: FieldsOf<typeof goodsGetGoodsByOriginUrlV1>): ResponseOf<typeof goodsGetGoodsByOriginUrlV1> => {
    const link = decodeURIComponent(url)
    const goods = findGoodsByUrl(link)
    const site = findSiteByUrl(link)
    if (!goods && site) return { type: linkTypes.unknown, data: { site_name: site.cnName } }
    // The service buys from any other shop in Japan on request.
    if (!goods) return { type: findShopByUrl(link) ? linkTypes.onRequest : linkTypes.unknown }
    const site_name = findSite(goods.siteId)?.cnName
    return {
      type: linkTypes.listed,
      data: { ...goodsRecord(goods, { inChinese: true }), price_jp: yenDigits(priceNow(goods)), site_name },
    }
  },
}
