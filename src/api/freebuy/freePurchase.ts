import { changesFreeBuyCart } from '../road/changes'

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
export const freePurchaseBuyNow = changesFreeBuyCart<RequestedGoods>('/FreePurchase/buyNow')
