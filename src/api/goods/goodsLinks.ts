import { ifSent, jsonToInt, jsonToString, jsonToStringOrEmpty, orNone, type RecordOf, record } from '../client/read'
import { get } from '../client/request'

const originUrlLookup = ifSent(
  record({
    /**
     * 1 for goods of a site that the service buys from, 2 for goods that the user has to apply for. Any other number means
     * that nobody can buy them here. If `data` names a site then, only the goods is missing there.
     */
    type: jsonToInt,
    data: orNone(
      record({
        site_id: jsonToStringOrEmpty,
        pid: jsonToStringOrEmpty,
        action: jsonToStringOrEmpty,
        pimg: jsonToStringOrEmpty,
        pname: jsonToStringOrEmpty,
        price_jp: jsonToStringOrEmpty,
        site_name: jsonToString,
      }),
    ),
  }),
)
export type OriginUrlLookup = NonNullable<RecordOf<typeof originUrlLookup>>

const lookUp = get<{ url: string }, OriginUrlLookup | undefined>('/Goods/getGoodsByOriginUrlV1', originUrlLookup)

/**
 * Looks up the goods behind an address of a marketplace. The back end expects that address to be encoded by itself, besides the encoding that
 * all parameters of a request get.
 */
export const goodsGetGoodsByOriginUrlV1 = ({ url }: { url: string }) => lookUp({ url: encodeURIComponent(url) })

/**
 * An address, up to a letter that addresses don't have or a sign that ends the sentence around it. Browsers leave out its beginning:
 * `jp.mercari.com/item/m1`.
 */
const address = /(?:https?:\/\/|(?<![\w.@-])(?=(?:[a-z\d-]+\.)+[a-z]{2,4}\/))[\w.~:/?#[\]@!$&'()*+,;=%-]*[\w~/#$&*+=%-]/i

/**
 * Finds the link to a goods, or its number on a site, in a text that the user has pasted. Answers the goods' address on its marketplace.
 */
export function normalizeGoodsLinkInput(input: string): string | undefined {
  const text = input.trim()
  const link = text.match(address)?.[0]
  if (link) return /^https?:/i.test(link) ? link : `https://${link}`
  const item = text.match(/m\d{7,}$/)?.[0]
  if (item) return `https://jp.mercari.com/item/${item}`
  return /^([a-z]\d{8,10}|\d{10})$/.test(text) ? `https://page.auctions.yahoo.co.jp/jp/auction/${text}` : undefined
}
