import { ChevronRight } from 'lucide-react'
import type { SellerInfo } from '~/api/sellerInfo'
import { openActionLink } from '~/navigation/links'
import type { UserActionScene } from '~/stores/statistics'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { Stars } from '~/ui/text/tags/Stars'

/** A shop that has what was searched for. */
export function RecommendedShop({ shop, scene }: { shop: SellerInfo; scene: UserActionScene }) {
  const score = Number(shop.review?.score) || 0
  return (
    <button
      className="mx-15 mt-10 flex items-center gap-12 rounded-12 bg-white p-12 text-left shadow-sheet active:opacity-80"
      onClick={() => openActionLink(shop.action, { scene })}
    >
      <RetryNetworkImage imageUrl={shop.photo_url || shop.logo} className="size-48 shrink-0 rounded-9" />
      <span className="min-w-0 flex-1">
        <b className="block truncate font-semibold text-14">{shop.name_manual || shop.name}</b>
        <span className="mt-6 flex flex-wrap items-center gap-x-6 text-12 text-slate">
          <Stars score={score} exact />
          {score.toFixed(2)}
          <span>· {shop.goods_cnt || 0}件商品</span>
        </span>
      </span>
      <ChevronRight size={18} strokeWidth={1.5} className="-mr-4 shrink-0 text-ash" aria-hidden />
    </button>
  )
}
