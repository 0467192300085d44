import { type Fame, fames } from '~/api/goods/codes'
import { sellerTypes } from '~/api/sellers/codes'
import type { SellerInfo } from '~/api/sellers/sellerInfo'
import { siteIds } from '~/api/sellers/siteIds'

/** Whether an item's page offers a subscription to the seller's new items. The seller's own page does on nearly every site. */
export const canSubscribeToSeller = ({ site_id }: SellerInfo) =>
  [siteIds.mercari, siteIds.rakuma, siteIds.yahooAuctions].includes(site_id)

/** A Rakuten shop without a Japanese name has none. */
export function secondNameOf({ site_id, name, name_jp, name_manual }: SellerInfo) {
  const second = name_jp === undefined && site_id === siteIds.rakuten ? '' : name_jp || name_manual
  return second === name ? '' : second
}

export interface SellerMark {
  text: string
  isGood?: boolean
}

const mark = (isDue: unknown, text: string, isGood = false): SellerMark[] => (isDue && text ? [{ text, isGood }] : [])

const speedMark = ({ quick_shipper }: SellerInfo) => mark(true, quick_shipper)
const kindMark = ({ seller_type }: SellerInfo) =>
  mark(seller_type !== undefined, seller_type === sellerTypes.person ? '个人卖家' : '店铺卖家')
const identityMark = ({ badge_desc }: SellerInfo) => mark(true, badge_desc, badge_desc !== '未实名认证')
const personMarks = (seller: SellerInfo) => [...speedMark(seller), ...kindMark(seller), ...identityMark(seller)]
const purchasesMark = ({ vo_sale_cnt }: SellerInfo) => mark(vo_sale_cnt > 0, `澄岫代购${vo_sale_cnt}次`)
const businessMark = ({ is_business, is_business_desc }: SellerInfo) => mark(is_business, is_business_desc)

/** For the page of one of the seller's items. Some sites provide fewer. */
export function sellerMarks(seller: SellerInfo, siteId: string) {
  const purchases = purchasesMark(seller)
  const fame = [...mark(seller.tag_brand, '乐天品牌店'), ...mark(seller.tag_hot, '乐天热销店')]
  if (siteId === siteIds.rakuten) return [...fame, ...purchases]
  if (siteId === siteIds.booth) return purchases
  if (siteId === siteIds.yahooAuctions) return [...personMarks(seller), ...purchases]
  return [
    ...purchases,
    ...personMarks(seller),
    ...businessMark(seller),
    ...mark(seller.is_trusted, '安心发货', true),
    ...fame,
    ...mark(seller.shop_type, 'メルカリShops'),
  ]
}

/**
 * Short facts about a seller, for their own page and the favourites. An auctioneer's type and purchases only appear if their
 * shipping speed or identity is also known.
 */
export function profileMarks(seller: SellerInfo, siteId: string) {
  if (siteId !== siteIds.yahooAuctions) return sellerMarks(seller, siteId)
  const mainMarks = [...speedMark(seller), ...identityMark(seller)]
  return mainMarks.length ? [...mainMarks, ...kindMark(seller), ...purchasesMark(seller)] : []
}

/** Facts about a seller's identity, for a subscription. None if the back end only knows whether they are a person or a shop. */
export const identityMarks = (seller: SellerInfo) =>
  seller.quick_shipper || seller.badge_desc || seller.is_business ? [...personMarks(seller), ...businessMark(seller)] : []

export interface SellerFigure {
  label: string
  value: string | number
  /** The counted reviews: the app's own (`inner`) or the site's (`outer`). */
  reviews?: { source: 'inner' | 'outer'; filter?: Fame }
}

/** The share in whole percent. It is rounded first, since 0.29 times 100 is a little less than 29 in a computer. */
const wholePercent = (share: number) => Math.trunc(Number((share * 100).toFixed(6)))

/** `posts` counts the app's own posts about the seller's items. For auctions, the seller's own count is used instead. */
export function sellerFigures(seller: SellerInfo, siteId: string, posts: number): SellerFigure[] {
  const { num_sell_items, num_ratings, ratings } = seller
  if (siteId === siteIds.rakuten || seller.site_id === siteIds.booth) return []
  if (siteId === siteIds.yahooAuctions)
    return [
      { label: '出品数量', value: num_sell_items || 0 },
      { label: '澄岫评论', value: seller.comment_cnt, reviews: { source: 'inner' } },
      { label: '原站评论', value: num_ratings || 0, reviews: { source: 'outer' } },
      { label: '原站好评率', value: `${wholePercent(seller.review_ratio)}%`, reviews: { source: 'outer' } },
    ]
  const isMercariShop = seller.site_id === siteIds.mercari && seller.shop_type
  const countsAll = isMercariShop || seller.site_id === siteIds.magi
  const all: SellerFigure = { label: '原站评论', value: num_ratings, reviews: { source: 'outer' } }
  const good: SellerFigure = { label: '原站好评', value: ratings?.good ?? '', reviews: { source: 'outer', filter: fames.good } }
  const bad: SellerFigure = {
    label: '原站差评',
    value: ratings?.bad ?? '',
    // If there are no bad reviews, the site would show all others, so this figure can't be tapped.
    reviews: ratings?.bad ? { source: 'outer', filter: fames.bad } : undefined,
  }
  return [
    { label: '出品数量', value: num_sell_items },
    { label: '澄岫评论', value: posts, reviews: { source: 'inner' } },
    countsAll ? all : good,
    ...(isMercariShop ? [] : [bad]),
  ]
}
