import { ChevronRight } from 'lucide-react'
import { PriceText } from '~/ui/text/price/PriceText'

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
    className="mb-12 block w-full rounded-12 bg-mist px-12 py-10 text-left text-14 active:bg-line"
    onClick={() => onClick?.()}
  >
    <span className="flex flex-wrap items-center gap-x-6 whitespace-nowrap">
      {offer.price_type_name}
      <PriceText amount={offer.price} />
      <span className="-mr-4 ml-auto flex min-w-0 items-center gap-6">
        <span className="truncate">{offer.price_type_desc_trans || offer.shop_name}</span>
        <ChevronRight className="shrink-0 text-ash" size={16} strokeWidth={1.5} aria-hidden />
      </span>
    </span>
    {offer.price_type_desc_trans && <small className="mt-2 block text-right text-12 text-slate">{offer.price_type_desc}</small>}
    {offer.free_shipping_desc && <small className="mt-2 block text-12 text-slate">{offer.free_shipping_desc}</small>}
  </button>
)
