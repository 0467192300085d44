import { ifSent, jsonToString, oneOf, orNone, type RecordOf, record } from '../client/read'
import { get } from '../client/request'

/** Whether the service buys the item behind a URL at once, or only if the user applies for it. */
export const linkTypes = { unknown: 0, listed: 1, onRequest: 2 } as const

const originUrlLookup = ifSent(
  record({
    type: oneOf(linkTypes, linkTypes.unknown),
    /** For an unknown item, `data` may still name its site. */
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

const lookUp = get<{ url: string }, OriginUrlLookup | undefined>('/Goods/getGoodsByOriginUrlV1', originUrlLookup)

/** The back end expects the URL to be encoded twice. */
export const goodsGetGoodsByOriginUrlV1 = ({ url }: { url: string }) => lookUp({ url: encodeURIComponent(url) })

/** Finds a URL in a text, without the punctuation after it. A URL copied from a browser may lack "https://". */
const urlInText = /(?:https?:\/\/|(?<![\w.@-])(?=(?:[a-z\d-]+\.)+[a-z]{2,4}\/))[\w.~:/?#[\]@!$&'()*+,;=%-]*[\w~/#$&*+=%-]/i

/** Returns the URL of an item from a text that the user has pasted: a link, or the item's number on its site. */
export function normalizeGoodsLinkInput(input: string): string | undefined {
  const text = input.trim()
  const link = text.match(urlInText)?.[0]
  if (link) return /^https?:/i.test(link) ? link : `https://${link}`
  const item = text.match(/m\d{7,}$/)?.[0]
  if (item) return `https://jp.mercari.com/item/${item}`
  return /^([a-z]\d{8,10}|\d{10})$/.test(text) ? `https://page.auctions.yahoo.co.jp/jp/auction/${text}` : undefined
}
