import { observer } from 'mobx-react-lite'
import { photosOffer } from '~/api/aftersales/services'
import type { OrderArgs } from '~/features/orders/openers'
import { openOrderAction } from '~/features/orders/openers'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Fact } from '~/ui/layout/facts/Fact'
import { Page } from '~/ui/layout/Page'
import { PaySum } from '~/ui/layout/PaySum'
import { TitleBar } from '~/ui/layout/TitleBar'
import { QueryView } from '~/ui/state/QueryView'
import { groupDigits } from '~/ui/text/price/amounts'
import { OutgoingPhotos } from './OutgoingPhotos'
import { ServiceOffer, sampleOffer } from './ServiceOffer'

export default observer(function OutgoingPhotosPage({ order_sn, close }: LayerProps<OrderArgs, boolean>) {
  const photos = usePageState(() => new OutgoingPhotos(order_sn, close))
  return (
    <Page background="bg-ground">
      <TitleBar title={photos.offer.value?.page_title || '出库返图'} />
      <QueryView query={photos.offer} fallbackAction={openOrderAction(order_sn)} sample={sample}>
        {(offer) => (
          <>
            <ServiceOffer
              order_sn={order_sn}
              offer={offer}
              showsGoodsPrice
              weight={<Fact label="入库重量" value={`${groupDigits(offer.order_info.goods_weight)}g`} />}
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
      </QueryView>
    </Page>
  )
})

const sample = photosOffer({ ...sampleOffer, order_price_jp: '200', pay_tip: '随国际运费一起支付' })
