import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { addressOfOrder } from '~/api/account/address'
import type { ExpressPayInfo, FreightBill } from '~/api/shipping/freight'
import { openOrderAction, openOrderDetailPage } from '~/features/orders/openers'
import { BalanceRows } from '~/features/payment/BalanceRows'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { copyTextToClipboard } from '~/ui/feedback/clipboard/copyTextToClipboard'
import { Button } from '~/ui/input/Button'
import { CheckBox } from '~/ui/input/CheckBox'
import { PaymentMethods } from '~/ui/input/choices/PaymentMethods'
import { AddressLine } from '~/ui/layout/AddressLine'
import { ChargeFact } from '~/ui/layout/facts/ChargeFact'
import { Page } from '~/ui/layout/Page'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { FailureView } from '~/ui/state/FailureView'
import { useAppEvents } from '~/ui/state/hooks/useAppEvents'
import { useAutoRefresh } from '~/ui/state/hooks/useAutoRefresh'
import { usePreload } from '~/ui/state/hooks/usePreload'
import { isNonZeroNumber } from '~/ui/text/format'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import { yenText } from '~/ui/text/price/amounts'
import { FreightBar } from '../lines/FreightBar'
import type { FreightArgs } from '../openers'
import { FreightPayment } from './FreightPayment'

export default observer(function LogisticsConfirmPage({ args, close, layer }: LayerProps<FreightArgs, boolean>) {
  const payment = usePageState(() => new FreightPayment(args, layer))
  const { pricing } = payment
  const { order_sn } = args.options
  usePreload(openOrderDetailPage.load)
  useEffect(() => {
    layer.beforeClose = () => {
      console.debug(`[LogisticConfirmPage] onPopInvokedWithResult: ${payment.isPaying}`)
      return !payment.isPaying
    }
  }, [layer, payment])
  const goOnIf = async (paid: Promise<boolean>) => {
    const payExpressFee = pricing.value?.popup_customs_agent
    if (!(await paid) || layer.phase === 'leaving') return
    close(true)
    void openOrderDetailPage({ order_sn, payExpressFee })
  }
  useAutoRefresh(pricing, () => goOnIf(payment.refresh()))
  // In another window, the user may have paid, changed the order, or spent their balance.
  useAppEvents(() => pricing.isStale || pricing.refresh(), 'order', 'absence')
  return (
    <Page background="bg-ground">
      <TitleBar title="确认物流方式" />
      {pricing.value ? (
        <Sections payment={payment} info={pricing.value} onPay={() => goOnIf(payment.pay())} />
      ) : (
        <FailureView message={pricing.failure} onRetry={pricing.refresh} fallbackAction={openOrderAction(order_sn)} />
      )}
    </Page>
  )
})

interface SectionsProps {
  payment: FreightPayment
  info: ExpressPayInfo
  onPay: () => unknown
}

const Sections = observer(function Sections({ payment, info, onPay }: SectionsProps) {
  const { address, order_sn, pay_type_list, express_info: bill } = info
  const { pricing, method, isForFriend } = payment
  return (
    <>
      <Section className="overflow-clip">
        {address && <AddressLine address={addressOfOrder(address)} />}
        {bill && <Costs order_sn={order_sn} bill={bill} isPricing={pricing.isLoading} />}
      </Section>
      <Section>
        <PaymentMethods options={pay_type_list} chosen={method} onChange={payment.chooseMethod} />
      </Section>
      {!isForFriend && bill && (
        <Section>
          <BalanceRows
            balance={bill.user_balance_info}
            isUsed={pricing.options.usesBalance}
            onUse={payment.chooseBalance}
            onCharged={pricing.refresh}
          />
        </Section>
      )}
      {bill && <Discounts payment={payment} bill={bill} />}
      <FreightBar line={bill} isPricing={pricing.isLoading}>
        <Button
          size="large"
          issue={!method && ['method', '请选择支付方式']}
          disabled={!bill}
          busy={pricing.isChecking || payment.isPaying}
          onClick={onPay}
        >
          {isForFriend ? '好友帮付' : '支付国际运费'}
        </Button>
      </FreightBar>
    </>
  )
})

const Costs = ({ order_sn, bill, isPricing }: { order_sn: string; bill: FreightBill; isPricing: boolean }) => (
  <section className="bg-butter px-15 pt-12 pb-9">
    <header className="mb-4 flex items-center justify-between gap-12">
      <h2 className="font-semibold text-16">订单明细</h2>
      <Button variant="outline" size="tiny" className="bg-white" onClick={() => order_sn && copyTextToClipboard(order_sn)}>
        复制订单号
      </Button>
    </header>
    <div className={`transition-opacity ${isPricing ? 'opacity-50' : ''}`}>
      {bill.charge_details.map((row, index) => (
        <ChargeFact key={index} row={row} />
      ))}
    </div>
  </section>
)

const Discounts = observer(function Discounts({ payment, bill }: { payment: FreightPayment; bill: FreightBill }) {
  const { allow_use_score, score, use_score, score_deduct_jp, coupon_info } = bill
  const coupon = coupon_info?.coupon_info
  return (
    <Section>
      <Rows>
        {allow_use_score && (
          <Row
            label="积分"
            hint={isNonZeroNumber(score) ? '1积分=1日元' : '邀请好友注册下单可得200积分哦！'}
            value={use_score ? <span className="text-green">-{yenText(score_deduct_jp)}</span> : `可用${score || 0}积分`}
            control={<CheckBox ariaLabel="积分" checked={payment.usesPoints} onChange={payment.choosePoints} />}
          />
        )}
        <Row
          label="优惠券"
          hint={coupon && !coupon.enable_use_score && '* 当前所选优惠券不可与积分叠加'}
          value={<HtmlContentView html={coupon_info?.coupon_desc ?? ''} />}
          onClick={payment.chooseCoupon}
        />
      </Rows>
    </Section>
  )
})
