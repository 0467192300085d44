import { ChevronRight } from 'lucide-react'
import type { CodeIn } from '~/api/client/read'
import { conditions, type RelShopSeller } from '~/api/goods/offers'
import { siteIds } from '~/api/sellers/siteIds'
import { openActionLink } from '~/navigation/links'
import type { UserActionScene } from '~/stores/statistics'
import { Tappable, TappableLabel } from '~/ui/input/Tappable'
import { FormerPrice } from '~/ui/text/FormerPrice'
import { yenText } from '~/ui/text/price/amounts'
import { isPrice, PriceText } from '~/ui/text/price/PriceText'
import { TipTag } from '~/ui/text/tags/TipTag'

export interface ShopOfferProps {
  offer: RelShopSeller
  /** The translations of the shop's texts, while the page shows them. */
  translations?: Map<string, string>
  siteId?: string
  scene?: UserActionScene
}

const kinds: Record<CodeIn<typeof conditions>, string> = { [conditions.used]: '二手', [conditions.new]: '新品' }

export function ShopOffer({ offer, translations, siteId, scene }: ShopOfferProps) {
  const { type, price, shop_name, origin_price, goods_condition, free_shipping_desc, free_shipping_tag, action } = offer
  const inChinese = (text: string) => translations?.get(text) || text
  const hasBranches = siteId === siteIds.surugaya
  return (
    <Tappable
      className="mb-12 rounded-12 bg-mist px-12 py-10 text-14 tapped:bg-line"
      onClick={() => openActionLink(action, { scene })}
    >
      <div className="flex items-center gap-8">
        <TappableLabel isTappable className="min-w-0 flex-1 truncate font-medium">
          {inChinese(shop_name)}
        </TappableLabel>
        <span className="max-w-130 truncate text-12 text-slate">{inChinese(goods_condition)}</span>
        <ChevronRight className="-mr-4 shrink-0 text-ash" size={16} strokeWidth={1.5} aria-hidden />
      </div>
      <div className="mt-4 flex flex-wrap items-center gap-x-8 gap-y-2">
        <PriceText amount={price} prefix={type && kinds[type]} />
        {isPrice(origin_price) && <FormerPrice>{yenText(origin_price)}</FormerPrice>}
        {hasBranches && (
          <span className="ml-auto">
            <TipTag tip={free_shipping_tag} explains={false} />
          </span>
        )}
      </div>
      {!hasBranches && free_shipping_desc && <p className="mt-2 text-12 text-slate">{free_shipping_desc}</p>}
    </Tappable>
  )
}
