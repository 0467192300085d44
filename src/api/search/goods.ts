import { jsonToFlag, jsonToObject, jsonToString, listOf, oneOf, orNone, type Reader, type RecordOf, record } from '../client/read'
import { goodsCorner, goodsListItemFields } from '../lists/goodsListItem'

export const searchResultItem = record({
  ...goodsListItemFields,
  corner: orNone(goodsCorner),
  /** An advert is a picture with a link. */
  type: oneOf(['ad']),
  /** Whether the service buys the item only after the user has applied for it. */
  free_buy: jsonToFlag,
  /** A picture shown instead of the site's own badge. */
  icon: jsonToString,
})
export type SearchResultItem = RecordOf<typeof searchResultItem>
export const searchResultList = listOf(searchResultItem)

/** An advert may have only its link. */
export const idOfResult = ({ pid, id, action }: SearchResultItem) => pid || id || action

export const searchCouponPopup = orNone(
  record({
    img: jsonToString,
    /** Width and height of the picture, such as `300x400`. */
    size: jsonToString,
    img_success: jsonToString,
    size_success: jsonToString,
    coupon_id: jsonToString,
    action_dest_url: jsonToString,
  }),
)
export type SearchCouponPopup = NonNullable<RecordOf<typeof searchCouponPopup>>

/** Links from which some filters load their options after this search, by the filters' names. */
export type SearchSyncFilter = Record<string, string>
const syncLink = record({ url: jsonToString })

export const searchSyncFilter: Reader<SearchSyncFilter> = (json) =>
  Object.fromEntries(Object.entries(findSyncFilter(json) ?? {}).map(([name, link]) => [name, syncLink(link).url]))

function findSyncFilter(json: unknown): Record<string, unknown> | undefined {
  for (const [name, value] of Object.entries(jsonToObject(json) ?? {})) {
    if (name === 'sync_filter') return jsonToObject(value)
    const found = findSyncFilter(value)
    if (found && Object.keys(found).length) return found
  }
  return undefined
}

export interface SearchResultPage {
  list: SearchResultItem[]
  hasMore: boolean
  /** What the search needs to request the next page. Only the transport that has read this page understands it. */
  next: unknown
  /** The translated keyword. */
  translate: string
  /** Whether nothing on sale is all that the keyword says, so that the results are only similar. */
  isSimilar: boolean
  popup?: SearchCouponPopup
  syncFilter: SearchSyncFilter
}
