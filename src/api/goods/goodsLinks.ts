import { jsonToBool, jsonToInt, jsonToObject, jsonToString, orNone, type RecordOf, record } from '../road/read'
import { get } from '../road/request'

const originUrlLookup = orNone(
  record({
    /** Goods of a site that the service buys from 1, goods that must be applied for 2. Anything else cannot be bought. */
    type: jsonToInt,
    data: orNone(
      record({
        site_id: jsonToString,
        pid: jsonToString,
        action: jsonToString,
        pimg: jsonToString,
        pname: jsonToString,
        price_jp: jsonToString,
        site_name: jsonToString,
      }),
    ),
  }),
)
export type OriginUrlLookup = NonNullable<RecordOf<typeof originUrlLookup>>

/** Looks up the goods behind an address of a marketplace. */
export const goodsGetGoodsByOriginUrlV1 = get<{ url: string }, OriginUrlLookup | undefined>(
  '/Goods/getGoodsByOriginUrlV1',
  originUrlLookup,
)

const freePurchaseParseResult = orNone(
  record({
    site_id: jsonToString,
    site_info: orNone(
      record({ site_id: jsonToString, site_name: jsonToString, img_url: jsonToString, web_domain: jsonToString }),
    ),
    goods_detail: orNone(
      record({
        id: jsonToString,
        site_id: jsonToString,
        origin_purl: jsonToString,
        pimg: jsonToString,
        pname: jsonToString,
        price_jp: jsonToString,
        buy_count: jsonToInt,
        selected: jsonToInt,
        spu_str: jsonToString,
        pay_src: jsonToString,
        goods: jsonToObject,
      }),
    ),
    is_from_pic: jsonToBool,
  }),
)
export type FreePurchaseParseResult = NonNullable<RecordOf<typeof freePurchaseParseResult>>

/** Reads what an address offers that must be applied for. */
export const freePurchaseParseGoodsByUrl = get<{ url: string }, FreePurchaseParseResult | undefined>(
  '/FreePurchase/parseGoodsByUrl',
  freePurchaseParseResult,
)

/** The marketplace's address of the goods that a pasted text names, by a link or by the number of an item. */
export function normalizeGoodsLinkInput(input: string): string | undefined {
  const text = input.trim()
  const link = text.match(/https?:\/\/.+/)?.[0].trim()
  if (link) return link
  const item = text.match(/m\d{7,}$/)?.[0]
  if (item) return `https://jp.mercari.com/item/${item}`
  return /^([a-z]\d{8,10}|\d{10})$/.test(text) ? `https://page.auctions.yahoo.co.jp/jp/auction/${text}` : undefined
}
