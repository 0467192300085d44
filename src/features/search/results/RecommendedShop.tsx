import { ChevronRight } from 'lucide-react'
import type { SellerInfo } from '~/api/sellers/sellerInfo'
import { openActionLink } from '~/navigation/links'
import type { UserActionScene } from '~/stores/statistics'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { ShopScore } from '~/ui/seller/ShopScore'

export function RecommendedShop({ shop, scene }: { shop: SellerInfo; scene: UserActionScene }) {
  return (
    <button
      className="tappable relative mx-15 mt-10 flex items-center gap-12 rounded-12 bg-white p-12 text-left shadow-soft after:rounded-12 active:opacity-80"
      onClick={() => openActionLink(shop.action, { scene })}
    >
      <RetryNetworkImage imageUrl={shop.photo_url || shop.logo} className="size-48 shrink-0 rounded-9" />
      <span className="min-w-0 flex-1">
        <b className="block truncate font-semibold text-14">{shop.name_manual || shop.name}</b>
        <ShopScore shop={shop} />
      </span>
      <ChevronRight size={18} strokeWidth={1.5} className="-mr-4 shrink-0 text-ash" aria-hidden />
    </button>
  )
}
