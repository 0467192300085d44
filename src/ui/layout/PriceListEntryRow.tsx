import { ChevronRight } from 'lucide-react'

/** The same goods in another state or from another shop. */
interface PriceListOffer {
  price: string
  price_type_name: string
  price_type_desc: string
  price_type_desc_trans: string
  shop_name: string
  free_shipping_desc: string
}

export const PriceListEntryRow = ({ offer, onClick }: { offer: PriceListOffer; onClick?: () => void }) => (
  <button
    className="mb-12 block w-full rounded-6 bg-mist px-15 py-9 text-left text-14 active:bg-line"
    onClick={() => onClick?.()}
  >
    <span className="flex flex-wrap items-center gap-x-6 whitespace-nowrap">
      {offer.price_type_name}
      <b className="font-digit font-semibold text-18 text-red">{offer.price}</b>
      <span className="-ml-3 font-medium text-13 text-red">日元</span>
      <span className="-mr-4 ml-auto flex min-w-0 items-center gap-6">
        <span className="truncate">{offer.price_type_desc_trans || offer.shop_name}</span>
        <ChevronRight className="shrink-0 text-ash" size={16} strokeWidth={1.5} aria-hidden />
      </span>
    </span>
    {offer.price_type_desc_trans && <small className="mt-2 block text-right text-13 text-ash">{offer.price_type_desc}</small>}
    {offer.free_shipping_desc && <small className="mt-2 block text-13 text-ash">{offer.free_shipping_desc}</small>}
  </button>
)
