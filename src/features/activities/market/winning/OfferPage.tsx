import { observer } from 'mobx-react-lite'
import { usePageState } from '~/navigation/LayersView'
import type { Opened } from '~/navigation/opener'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { LoadedView } from '~/ui/state/LoadedView'
import { AboutPrize, DeliveryNotice } from '../prizes/AboutPrize'
import { marketGround } from '../Stall'
import { CoinBar } from './CoinBar'
import { Cover } from './Cover'
import { CoverSkeleton } from './CoverSkeleton'
import { Offer } from './Offer'

export default observer(function OfferPage({ id, close }: Opened<{ id: string }>) {
  const offer = usePageState(() => new Offer(id, close))
  return (
    <Page ground={marketGround}>
      <TitleBar name="兑换" transparent onPicture />
      <LoadedView of={offer.record} skeleton={<CoverSkeleton />}>
        {({ images, title, price, description }) => (
          <>
            <Cover images={images} title={title} isHot />
            <AboutPrize html={description} />
            <DeliveryNotice />
            <CoinBar word="立即兑换" price={price} onSpend={offer.exchange} />
          </>
        )}
      </LoadedView>
    </Page>
  )
})
