import { observer } from 'mobx-react-lite'
import { orderGetValueAddServiceList, type ServicePayment, servicePayment } from '~/api/aftersales/services'
import type { OrderArgs } from '~/features/orders/openers'
import { openOrderAction } from '~/features/orders/openers'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Fact } from '~/ui/layout/facts/Fact'
import { Page } from '~/ui/layout/Page'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { Query } from '~/ui/state/Query'
import { QueryView } from '~/ui/state/QueryView'
import { parseAmount, yenText, yuanText } from '~/ui/text/price/amounts'
import { PriceText } from '~/ui/text/price/PriceText'
import { fullTime } from '~/ui/text/time/dates'

export default observer(function ValueAddServiceDetailPage({ order_sn }: LayerProps<OrderArgs>) {
  const payments = usePageState(() => new Query(() => orderGetValueAddServiceList({ order_sn }), 'order'))
  return (
    <Page background="bg-ground">
      <TitleBar title="增值服务明细" />
      <QueryView query={payments} fallbackAction={openOrderAction(order_sn)} sample={[sample]}>
        {(all) =>
          all.length ? (
            all.map((payment, index) => <Payment key={index} {...payment} />)
          ) : (
            <EmptyStateView text="暂无增值服务明细" action={openOrderAction(order_sn)} />
          )
        }
      </QueryView>
    </Page>
  )
})

const Payment = (payment: ServicePayment) => {
  const { type, service_name, service_fee_jp, balance_deduct_jp, pay_amount_rmb, pay_time } = payment
  const { refund_amount_rmb, refund_deduct_jp } = payment
  return (
    <Section className="px-15 py-12">
      <header className="mb-4 flex items-baseline justify-between gap-12">
        <h2 className="min-w-0 font-semibold text-16">{service_name}</h2>
        <PriceText isSum amount={service_fee_jp} />
      </header>
      {type !== 'order_pay' && <Fact label="余额抵扣" value={yenText(balance_deduct_jp)} />}
      <Fact label="支付金额(人民币)" value={yuanText(pay_amount_rmb)} />
      <Fact label="支付时间" value={fullTime(pay_time)} />
      <Fact label="退款金额(人民币)" value={yuanText(refund_amount_rmb)} isGood={parseAmount(refund_amount_rmb) > 0} />
      {type === 'value_add' && (
        <Fact label="退款余额" value={yenText(refund_deduct_jp)} isGood={parseAmount(refund_deduct_jp) > 0} />
      )}
    </Section>
  )
}

const sample = servicePayment({
  service_name: '订单支付',
  type: 'order_pay',
  service_fee_jp: '300',
  pay_amount_rmb: '14.46',
  pay_time: '2025-12-28 08:12:00',
  refund_amount_rmb: '0.00',
})
