import { observer } from 'mobx-react-lite'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { QueryView } from '~/ui/state/QueryView'
import { marketBackground } from '../MarketHeader'
import { AboutPrize, DeliveryNotice } from '../prizes/AboutPrize'
import { CoinBar } from './CoinBar'
import { Cover } from './Cover'
import { CoverSkeleton } from './CoverSkeleton'
import { Offer } from './Offer'

export default observer(function OfferPage({ id, close }: LayerProps<{ id: string }>) {
  const offer = usePageState(() => new Offer(id, close))
  return (
    <Page background={marketBackground}>
      <TitleBar hiddenTitle="兑换" transparent onPicture />
      <QueryView query={offer.record} skeleton={<CoverSkeleton />}>
        {({ images, title, price, description }) => (
          <>
            <Cover images={images} title={title} isHot />
            <AboutPrize html={description} />
            <DeliveryNotice />
            <CoinBar buttonText="立即兑换" price={price} onSpend={offer.exchange} />
          </>
        )}
      </QueryView>
    </Page>
  )
})
