import type { freePurchaseParseGoodsByUrl, goodsGetGoodsByOriginUrlV1 } from '../../../src/api/goods/goodsLinks.ts'
import { findGoods } from '../../catalogue/goods.ts'
import { goodsRecord } from '../../catalogue/records.ts'
import { findSite } from '../../catalogue/sites.ts'
import type { Family, Reply } from '../../family.ts'

export const goodsBehind = (url = '') =>
  url
    .split(/[^\w-]+/)
    .map((word) => findGoods(word))
    .find(Boolean)

/** Any other shop in Japan sells on request. */
const shopBehind = (url = '') => (URL.canParse(url) ? new URL(url).hostname.match(/([\w-]+)(\.co|\.ne)?\.jp$/)?.[1] : undefined)

export const goodsLinks: Family = {
  '/Goods/getGoodsByOriginUrlV1': ({ url }): Reply<typeof goodsGetGoodsByOriginUrlV1> => {
    const goods = goodsBehind(url)
    if (!goods) return { type: shopBehind(url) ? 2 : 0 }
    return { type: 1, data: { ...goodsRecord(goods, { inChinese: true }), site_name: findSite(goods.siteId)?.cnName } }
  },
  '/FreePurchase/parseGoodsByUrl': ({ url }): Reply<typeof freePurchaseParseGoodsByUrl> => ({
    site_id: '0',
    site_info: { site_id: '0', site_name: shopBehind(url), img_url: '', web_domain: '' },
  }),
}
