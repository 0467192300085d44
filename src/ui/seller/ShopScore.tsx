import type { SellerInfo } from '~/api/sellers/sellerInfo'
import { Stars } from '~/ui/text/tags/Stars'

/** Classes for the score and the number of items. The dot between them is cut off if the number begins a new line. */
const part = "flex items-center gap-6 before:-mr-6 before:w-12 before:text-center before:content-['·']"

export function ShopScore({ shop }: { shop: SellerInfo }) {
  const score = Number(shop.review?.score) || 0
  return (
    <span className="mt-6 block overflow-clip text-12 text-slate">
      <span className="-ml-12 flex flex-wrap gap-y-2">
        <span className={part}>
          <Stars score={score} exact />
          {score.toFixed(2)}
        </span>
        <span className={part}>{shop.goods_cnt || 0}件商品</span>
      </span>
    </span>
  )
}
