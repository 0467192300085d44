import { observer } from 'mobx-react-lite'
import type { PriceListOffer } from '~/api/goods/offers'
import { openActionLink } from '~/navigation/links'
import type { LayerProps } from '~/navigation/opener'
import type { UserActionScene } from '~/stores/statistics'
import { PriceListEntryRow } from '~/ui/layout/rows/PriceListEntryRow'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'

export interface OtherConditionArgs {
  offers: PriceListOffer[]
  scene?: UserActionScene
}

export default observer(function OtherConditionSheet({ offers, scene, close }: LayerProps<OtherConditionArgs>) {
  return (
    <>
      <SheetTitleBar title="可选择的商品" onClose={close} />
      <div className="px-15 pb-3">
        {offers.map((offer, index) => (
          <PriceListEntryRow key={index} offer={offer} onClick={() => openActionLink(offer.action, { scene })} />
        ))}
      </div>
    </>
  )
})
