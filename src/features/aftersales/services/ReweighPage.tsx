import { observer } from 'mobx-react-lite'
import { reweighOffer } from '~/api/payment/paymentSheet'
import type { OrderArgs } from '~/features/orders/openers'
import { openOrderAction } from '~/features/orders/openers'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { PaySum } from '~/ui/layout/PaySum'
import { Panel } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { QueryView } from '~/ui/state/QueryView'
import { yenText } from '~/ui/text/price/amounts'
import { AlreadySubmitted } from '../alreadyRequested'
import { Grams } from './Grams'
import { Reweighing } from './Reweighing'
import { ServiceOffer, sampleOffer } from './ServiceOffer'

export default observer(function ReweighPage({ order_sn, close }: LayerProps<OrderArgs>) {
  const reweighing = usePageState(() => new Reweighing(order_sn, close))
  return (
    <Page background="bg-ground">
      <TitleBar title="重新称重" />
      <QueryView query={reweighing.offer} fallbackAction={openOrderAction(order_sn)} sample={sample}>
        {(offer) =>
          offer ? (
            <>
              <ServiceOffer
                order_sn={order_sn}
                offer={offer}
                weight={
                  <Panel className="mt-4 mb-5 flex items-baseline justify-between gap-12 px-12 py-9 text-14">
                    <span className="text-slate">入库重量</span>
                    <Grams className="text-24 leading-30">{offer.order_info.goods_weight}</Grams>
                  </Panel>
                }
                title="重新称重示例图"
              />
              <BottomBar>
                <PaySum
                  yen={offer.pay_amount_jp || '-'}
                  yuan={offer.pay_amount_rmb || '-'}
                  rate={offer.exchange_rate || '-'}
                  note={offer.deducted > 0 && `（已抵扣${yenText(offer.deducted)}）`}
                />
                <Button size="large" onClick={reweighing.pay}>
                  申请重新称重
                </Button>
              </BottomBar>
            </>
          ) : (
            <AlreadySubmitted text="重新称重申请已提交" order_sn={order_sn} />
          )
        }
      </QueryView>
    </Page>
  )
})

const sample = { ...reweighOffer({ ...sampleOffer, pay_amount_jp: '200' }), deducted: 0 }
