import type { SellerInfo } from '~/api/sellers/sellerInfo'
import { Stars } from '~/ui/text/tags/Stars'

/** What buyers think of a shop, and how much it has on sale. */
export function ShopScore({ shop }: { shop: SellerInfo }) {
  const score = Number(shop.review?.score) || 0
  return (
    <span className="mt-6 flex flex-wrap items-center gap-x-6 text-12 text-slate">
      <Stars score={score} exact />
      {score.toFixed(2)}
      <span>· {shop.goods_cnt || 0}件商品</span>
    </span>
  )
}
