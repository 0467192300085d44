import {
  isSet,
  jsonToDouble,
  jsonToFlag,
  jsonToInt,
  jsonToIntOrNone,
  jsonToString,
  jsonToStringOrNone,
  orNone,
  type RecordOf,
  record,
} from '../client/read'

export const sellerInfo = record({
  id: jsonToString,
  /** The seller's id on the site. */
  org_seller_id: jsonToString,
  site_id: jsonToString,
  action: jsonToString,
  photo_url: jsonToString,
  logo: jsonToString,
  name: jsonToString,
  /** A name that the service itself has given to the seller. */
  name_manual: jsonToString,
  name_jp: jsonToStringOrNone,
  is_collect: isSet,
  show_block_seller: jsonToFlag,
  is_blocked_by_user: jsonToFlag,
  /** How soon the seller ships, in words. */
  quick_shipper: jsonToString,
  /** Whether the seller's identity is verified, in words. */
  badge_desc: jsonToString,
  /** One of `sellerTypes`. Any other number also means a shop. May be missing. */
  seller_type: jsonToIntOrNone,
  /** Whether this is a shop on a site where most sellers are private. */
  shop_type: jsonToFlag,
  is_business: jsonToFlag,
  is_business_desc: jsonToString,
  is_trusted: jsonToFlag,
  tag_brand: jsonToFlag,
  tag_hot: jsonToFlag,
  /** Number of items sold through this service, and of comments received here. */
  vo_sale_cnt: jsonToInt,
  comment_cnt: jsonToInt,
  /** Number of comments on the seller's own site. */
  num_ratings: jsonToString,
  num_sell_items: jsonToString,
  goods_cnt: jsonToString,
  star_rating_score: jsonToString,
  /** Share of good comments. 1: all. */
  review_ratio: jsonToDouble,
  ratings: orNone(record({ good: jsonToIntOrNone, bad: jsonToIntOrNone })),
  review: orNone(record({ score: jsonToString })),
  support_search: jsonToFlag,
  /** The seller's own text, in Japanese. */
  introduction: jsonToString,
})
export type SellerInfo = RecordOf<typeof sellerInfo>

/** A response about the sellers of one site may leave out the site. */
export const sellerOf = (site_id: string, seller: SellerInfo): SellerInfo => ({ ...seller, site_id: seller.site_id || site_id })
