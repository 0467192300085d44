import type { goodsGetGoodsByOriginUrlV1 } from '../../../src/api/goods/goodsLinks.ts'
import { shopBehind } from '../../catalogue/freebuy/shopGoods.ts'
import { findGoods } from '../../catalogue/goods.ts'
import { goodsRecord } from '../../catalogue/records.ts'
import { findSite } from '../../catalogue/sites.ts'
import type { Family, Reply } from '../../family.ts'

export const goodsBehind = (url = '') =>
  url
    .split(/[^\w-]+/)
    .map((word) => findGoods(word))
    .find(Boolean)

export const goodsLinks: Family = {
  '/Goods/getGoodsByOriginUrlV1': ({ url }): Reply<typeof goodsGetGoodsByOriginUrlV1> => {
    const goods = goodsBehind(url)
    // Other shops in Japan sell on request.
    if (!goods) return { type: shopBehind(url) ? 2 : 0 }
    return { type: 1, data: { ...goodsRecord(goods, { inChinese: true }), site_name: findSite(goods.siteId)?.cnName } }
  },
}
