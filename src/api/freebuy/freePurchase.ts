import { nothing, post } from '../road/request'

interface RequestedGoods extends Record<string, string | number> {
  /** Its page in its shop. */
  origin_purl: string
  pname: string
  spu_str: string
  goods_price_jp: string
  buy_count: number
  pimg: string
}

/** Puts goods of any shop in Japan among those that are to be applied for. */
export const freePurchaseBuyNow = post<RequestedGoods, void>('/FreePurchase/buyNow', nothing)
