import {
  type FreePurchaseParseResult,
  freePurchaseParseGoodsByUrl,
  goodsGetGoodsByOriginUrlV1,
  normalizeGoodsLinkInput,
  type OriginUrlLookup,
} from '~/api/goodsLinks'
import { readClipboardText } from '~/device/clipboard'
import { openFreePurchasePage } from '~/features/freebuy/openers'
import { openWebPage } from '~/features/web/openers'
import { openActionLink } from '~/navigation/links'
import { dialog } from '~/navigation/opener'
import type { UserActionScene } from '~/stores/statistics'
import { privacy } from '~/stores/user/privacy'
import { withLoading } from '~/ui/feedback/feedback'
import { inTurn } from '~/ui/feedback/queue'

/** What the back end knows of a copied link: goods that it buys at once, or goods that must be applied for. */
export interface CopiedGoods {
  link: string
  lookup?: OriginUrlLookup
  parsed?: FreePurchaseParseResult
}

const scene: UserActionScene = { kind: 'copyFreeSite' }
const showCopiedGoodsLinkDialog = inTurn(dialog<CopiedGoods, boolean>(() => import('./CopiedGoodsLinkDialog')))

/** The texts that the user was asked about since the start, and the one in hand. */
const handledTexts = new Set<string>()

/** Offers the goods whose link was copied in another app. The clipboard itself stays as it is. */
export async function checkClipboardForGoodsLink() {
  const text = privacy.clipboard ? await readClipboardText() : ''
  const link = normalizeGoodsLinkInput(text)
  if (!link || handledTexts.has(text)) return
  handledTexts.add(text)
  const goods = await withLoading(() => lookUp(link))
  // What is not known today may be known at the next return.
  if (!goods) handledTexts.delete(text)
  else if (await showCopiedGoodsLinkDialog(goods)) openGoods(goods)
}

async function lookUp(link: string): Promise<CopiedGoods | undefined> {
  const lookup = await goodsGetGoodsByOriginUrlV1({ url: link })
  if (lookup?.type === 1 && lookup.data) return { link, lookup }
  if (lookup?.type === 2) return { link, parsed: await freePurchaseParseGoodsByUrl({ url: link }) }
  return undefined
}

function openGoods({ link, lookup, parsed }: CopiedGoods) {
  if (lookup) return openActionLink(lookup.data?.action ?? '', { scene })
  const site = parsed?.site_info?.web_domain
  if (site && !parsed?.goods_detail) return openWebPage({ url: site, inApp: true })
  return openFreePurchasePage({ link, parsed, scene })
}
