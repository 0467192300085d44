import { freePurchaseParseGoodsByUrl, type ParsedLink } from '~/api/freebuy/freePurchase'
import { goodsGetGoodsByOriginUrlV1, type OriginUrlLookup } from '~/api/goods/goodsLinks'
import { SaidError } from '~/device/SaidError'
import { openFreePurchasePage } from '~/features/freebuy/openers'
import { openGoodsDetailPage } from '~/features/goods/openers'
import { openWebPage } from '~/features/web/openers'
import type { UserActionScene } from '~/stores/statistics'
import { withLoading } from '~/ui/feedback/feedback'

/** What the back end knows of an address: goods that it buys at once, or goods that must be applied for. */
export interface LinkedGoods {
  link: string
  lookup?: OriginUrlLookup
  parsed?: ParsedLink
}

/** Nothing for an address that the service cannot buy from. */
export async function lookUpLinkedGoods(link: string): Promise<LinkedGoods | undefined> {
  const lookup = await goodsGetGoodsByOriginUrlV1({ url: link })
  if (lookup?.type === 1 && lookup.data?.pid) return { link, lookup }
  if (lookup?.type === 2) return { link, parsed: await freePurchaseParseGoodsByUrl({ url: link }) }
  return undefined
}

/** Looks up the goods of a link under the loading box, and says why nothing can be bought there. `box` says what the app does meanwhile. */
export const findLinkedGoods = (link: string, box?: string) =>
  withLoading(async () => {
    const found = await lookUpLinkedGoods(link)
    if (!found) throw new SaidError('当前站点暂不支持')
    return found
  }, box)

/** Goods that must be applied for are found in their shop first, where the app can show that. */
export function openLinkedGoods({ link, lookup, parsed }: LinkedGoods, scene: UserActionScene) {
  if (lookup?.data) return openGoodsDetailPage({ pid: lookup.data.pid, site_id: lookup.data.site_id, scene })
  const shop = parsed?.site_info?.web_domain
  if (shop) return openWebPage({ url: shop, inApp: true })
  return openFreePurchasePage({ link, parsed, scene })
}
