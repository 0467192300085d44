import { observer } from 'mobx-react-lite'
import { photosOffer } from '~/api/aftersales/services'
import type { OrderArgs } from '~/features/orders/openers'
import { toOrder } from '~/features/orders/toOrder'
import { usePageState } from '~/navigation/LayersView'
import type { Opened } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Fact } from '~/ui/layout/facts/Fact'
import { Page } from '~/ui/layout/Page'
import { PaySum } from '~/ui/layout/PaySum'
import { TitleBar } from '~/ui/layout/TitleBar'
import { LoadedView } from '~/ui/state/LoadedView'
import { grouped } from '~/ui/text/price/amounts'
import { OutgoingPhotos } from './OutgoingPhotos'
import { ServiceOffer, sampleOffer } from './ServiceOffer'

/** Offers photos of the parcel before it leaves, with examples of how they look. */
export default observer(function OutgoingPhotosPage({ order_sn, close }: Opened<OrderArgs, boolean>) {
  const photos = usePageState(() => new OutgoingPhotos(order_sn, close))
  return (
    <Page ground="bg-ground">
      <TitleBar title={photos.offer.value?.page_title || '出库返图'} />
      <LoadedView of={photos.offer} instead={toOrder(order_sn)} sample={sample}>
        {(offer) => (
          <>
            <ServiceOffer
              order_sn={order_sn}
              offer={offer}
              showsGoodsPrice
              weight={<Fact label="入库重量" value={`${grouped(offer.order_info.goods_weight)}g`} />}
              title={offer.example_section_title || '出库返图示例'}
            />
            <BottomBar>
              <PaySum
                yen={offer.order_price_jp || '-'}
                yuan={offer.pay_tip ? '' : offer.pay_amount_rmb || '-'}
                rate={offer.exchange_rate || '-'}
                note={offer.pay_tip}
              />
              <Button size="large" onClick={photos.apply}>
                {offer.apply_button_text || '申请出库返图'}
              </Button>
            </BottomBar>
          </>
        )}
      </LoadedView>
    </Page>
  )
})

const sample = photosOffer({ ...sampleOffer, order_price_jp: '200', pay_tip: '随国际运费一起支付' })
