import type { SellerInfo } from '~/api/sellers/sellerInfo'
import { siteIds } from '~/api/sellers/siteIds'

/** Whether the goods page offers to tell of the seller's new goods. The seller's own page does so on nearly every site. */
export const hasSellerNews = ({ site_id }: SellerInfo) =>
  [siteIds.mercari, siteIds.rakuma, siteIds.yahooAuctions].includes(site_id)

/** The name that stands below a seller's own, if it says more. A shop of site 4 whose Japanese name isn't sent has none. */
export function secondNameOf({ site_id, name, name_jp, name_manual }: SellerInfo) {
  const second = name_jp === undefined && site_id === siteIds.rakuten ? '' : name_jp || name_manual
  return second === name ? '' : second
}

export interface SellerMark {
  text: string
  /** The figure speaks for the seller. */
  isGood?: boolean
}

const mark = (isDue: unknown, text: string, isGood = false): SellerMark[] => (isDue && text ? [{ text, isGood }] : [])

const speedMark = ({ quick_shipper }: SellerInfo) => mark(true, quick_shipper)
const kindMark = ({ seller_type }: SellerInfo) => mark(seller_type !== undefined, seller_type === 1 ? '个人卖家' : '店铺卖家')
const identityMark = ({ badge_desc }: SellerInfo) => mark(true, badge_desc, badge_desc !== '未实名认证')
const personMarks = (seller: SellerInfo) => [...speedMark(seller), ...kindMark(seller), ...identityMark(seller)]
const purchasesMark = ({ vo_sale_cnt }: SellerInfo) => mark(vo_sale_cnt > 0, `澄岫代购${vo_sale_cnt}次`)
const businessMark = ({ is_business, is_business_desc }: SellerInfo) => mark(is_business, is_business_desc)

/** What is known of a seller, in a few words each. Site 23 knows nothing about its own. */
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
    ...mark(seller.shop_type === 1, 'メルカリShops'),
  ]
}

/**
 * The marks of a seller who stands without his goods, on his own page or among the favourites. An auctioneer has none there as long as
 * nobody knows how soon he ships or who he is, which count more than what kind of seller he is.
 */
export function profileMarks(seller: SellerInfo, siteId: string) {
  if (siteId !== siteIds.yahooAuctions) return sellerMarks(seller, siteId)
  const known = [...speedMark(seller), ...identityMark(seller)]
  return known.length ? [...known, ...kindMark(seller), ...purchasesMark(seller)] : []
}

/** Beside a subscription it counts who the seller is, but not how much he sells. A private seller or a shop alone says too little. */
export const identityMarks = (seller: SellerInfo) =>
  seller.quick_shipper || seller.badge_desc || seller.is_business ? [...personMarks(seller), ...businessMark(seller)] : []

export interface SellerFigure {
  label: string
  value: string | number
  /** The reviews that it counts: the app's own, or the marketplace's, of which `fame` 1 are the good ones and 3 the bad. */
  reviews?: { source: 'inner' | 'outer'; filter?: '1' | '3' }
}

/** A share of 0.29 times 100 is a little less than 29 in binary numbers. */
const wholePercent = (share: number) => Math.trunc(Number((share * 100).toFixed(6)))

/**
 * How much a seller sells, and what buyers say. `posts` counts what was shown of the goods in the app. At an auction buyers judge the
 * seller, whose own number counts.
 */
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
  const isMercariShop = seller.site_id === siteIds.mercari && seller.shop_type === 1
  const countsAll = isMercariShop || seller.site_id === siteIds.magi
  const all: SellerFigure = { label: '原站评论', value: num_ratings, reviews: { source: 'outer' } }
  const good: SellerFigure = { label: '原站好评', value: ratings?.good ?? '', reviews: { source: 'outer', filter: '1' } }
  const bad: SellerFigure = {
    label: '原站差评',
    value: ratings?.bad ?? '',
    // Sites without bad ratings would show all the others in their place.
    reviews: ratings?.bad ? { source: 'outer', filter: '3' } : undefined,
  }
  return [
    { label: '出品数量', value: num_sell_items },
    { label: '澄岫评论', value: posts, reviews: { source: 'inner' } },
    countsAll ? all : good,
    ...(isMercariShop ? [] : [bad]),
  ]
}
