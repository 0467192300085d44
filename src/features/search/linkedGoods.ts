import { isWebUrl } from '~/api/client/isWebUrl'
import { freePurchaseParseGoodsByUrl, type ParsedLink } from '~/api/freebuy/freePurchase'
import { goodsGetGoodsByOriginUrlV1, linkTypes, type OriginUrlLookup } from '~/api/goods/goodsLinks'
import { UserFacingError } from '~/device/UserFacingError'
import { openFreePurchasePage } from '~/features/freebuy/openers'
import { openGoodsDetailPage } from '~/features/goods/openers'
import { openShopWebsite } from '~/features/web/openShopWebsite'
import type { UserActionScene } from '~/stores/statistics'
import { withLoading } from '~/ui/feedback/feedback'

/** The item of a URL. The service either buys it at once (`lookup`), or the user has to apply for it (`parsed`). */
export interface LinkedGoods {
  link: string
  lookup?: OriginUrlLookup
  parsed?: ParsedLink
}

/** If the item can't be bought here, returns the reason as a text for the user. */
export async function lookUpLinkedGoods(link: string): Promise<LinkedGoods | string> {
  const lookup = await goodsGetGoodsByOriginUrlV1({ url: link })
  if (lookup?.type === linkTypes.listed && lookup.data?.pid) return { link, lookup }
  if (lookup?.type === linkTypes.onRequest) return { link, parsed: await freePurchaseParseGoodsByUrl({ url: link }) }
  const site = lookup?.data?.site_name
  if (site) return `在${site}没有找到这件商品，可能已经售出`
  return isWebUrl(link) ? '当前站点暂不支持' : '请粘贴商品页面的完整链接'
}

export const findLinkedGoods = (link: string, box?: string) =>
  withLoading(async () => {
    const result = await lookUpLinkedGoods(link)
    if (typeof result === 'string') throw new UserFacingError(result)
    return result
  }, box)

export function openLinkedGoods({ link, lookup, parsed }: LinkedGoods, scene: UserActionScene) {
  if (lookup?.data) return openGoodsDetailPage({ pid: lookup.data.pid, site_id: lookup.data.site_id, scene })
  const shop = parsed?.site_info?.web_domain
  if (shop) return openShopWebsite(shop)
  return openFreePurchasePage({ link, parsed, scene })
}
