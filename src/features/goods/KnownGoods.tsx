import { Sheet } from '~/ui/layout/Sheet'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { GoodsFetchingLoader } from '~/ui/state/GoodsFetchingLoader'
import { PriceText } from '~/ui/text/price/PriceText'
import { pictureLook } from './GoodsPicturesView'
import type { GoodsDetailArgs } from './state/GoodsDetailPageState'

/** The goods as the tapped card showed it, where the page will show it, until all the rest is there. */
export function KnownGoods({ known, site_id }: GoodsDetailArgs) {
  if (!known?.pimg)
    return (
      <div className="flex flex-1 flex-col justify-center pt-60">
        <GoodsFetchingLoader siteId={site_id} />
      </div>
    )
  return (
    <div role="status" aria-label="加载中">
      <RetryNetworkImage imageUrl={known.pimg} siteKey={known.site_id} className={pictureLook} />
      <Sheet className="-mt-16! p-15">
        <h1 className="line-clamp-3 font-semibold text-16 leading-23">{known.pname}</h1>
        <i className="mt-9 block h-22" />
        <p className="mt-12 flex min-h-42 items-center">
          <PriceText amount={known.final_price_jp || known.price_jp} size={30} unitSize={14} />
        </p>
        <i className="block h-18" />
      </Sheet>
    </div>
  )
}
