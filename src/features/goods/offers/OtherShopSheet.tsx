import { observer } from 'mobx-react-lite'
import type { RelShopSeller } from '~/api/goods/offers'
import type { LayerProps } from '~/navigation/opener'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { ShopOffer, type ShopOfferProps } from './ShopOffer'

export interface OtherShopArgs extends Pick<ShopOfferProps, 'translations' | 'scene'> {
  sellers: RelShopSeller[]
  site_id: string
}

export default observer(function OtherShopSheet({ sellers, site_id, translations, scene, close }: LayerProps<OtherShopArgs>) {
  return (
    <>
      <SheetTitleBar title="可选择的商品" onClose={close} />
      <div className="px-15 pb-3">
        {sellers.map((offer, index) => (
          <ShopOffer key={index} offer={offer} translations={translations} siteId={site_id} scene={scene} />
        ))}
      </div>
    </>
  )
})
