import { observer } from 'mobx-react-lite'
import { balanceDeduction, type PaymentMethodOption } from '~/api/payment/pay'
import { type PaymentDue, paymentDue } from '~/api/payment/paymentSheet'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { PaymentMethods } from '~/ui/input/choices/PaymentMethods'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Fact } from '~/ui/layout/facts/Fact'
import { PaySum } from '~/ui/layout/PaySum'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { useAutoRefresh } from '~/ui/state/hooks/useAutoRefresh'
import { PendingView } from '~/ui/state/PendingView'
import { blankPicture } from '~/ui/state/samples'
import { Skeleton } from '~/ui/state/skeletons'
import { BalanceRows } from '../BalanceRows'
import type { PaymentSheetRequest } from '../openers'
import { PaymentSheet } from './PaymentSheet'

export default observer(function PaymentMethodSheet({ args, close }: LayerProps<PaymentSheetRequest, PaymentMethodOption>) {
  const sheet = usePageState(() => new PaymentSheet(args, close))
  // If the user has paid in another window, the back end refuses a second payment, and the sheet must show that.
  useAutoRefresh(sheet.request, sheet.load)
  const { due } = sheet
  return (
    <>
      <SheetTitleBar title="支付方式" onClose={close} />
      {due ? (
        <AmountDue sheet={sheet} due={due} />
      ) : (
        <PendingView failure={sheet.failure} onRetry={sheet.load} fallbackAction={{ text: '返回', act: () => close() }}>
          <Skeleton>
            <AmountDue sheet={sheet} due={sheet.paysHere ? sampleOfServices : sample} />
          </Skeleton>
        </PendingView>
      )}
    </>
  )
})

const sample = paymentDue({
  pay_amount_jp: '12800',
  pay_amount_rmb: '617.00',
  exchange_rate: '0.0482',
  pay_type_list: ['1', '2', '3'].map((pay_id) => ({ pay_id, title: '微信支付', icon: blankPicture })),
})
const sampleOfServices = {
  ...sample,
  service_list: [{ title: '服务名称', price_jp: '200日元', service: '' }],
  user_balance_info: balanceDeduction({ show_user_balance: 1, total_amount: 12800, can_deduct_jp: 200 }),
}

const AmountDue = observer(function AmountDue({ sheet, due }: { sheet: PaymentSheet; due: PaymentDue }) {
  const { pay_type_list, service_list, user_balance_info, pay_amount_jp, pay_amount_rmb, exchange_rate } = due
  return (
    <>
      <PaymentMethods options={pay_type_list} chosen={sheet.method} onChange={sheet.choose} />
      {service_list.length > 0 && <Services fees={service_list} />}
      {sheet.paysHere && user_balance_info && (
        <BalanceRows balance={user_balance_info} isUsed={sheet.usesBalance} onUse={sheet.chooseBalance} onCharged={sheet.load} />
      )}
      <BottomBar className="bg-butter">
        <PaySum yen={pay_amount_jp} yuan={pay_amount_rmb || '0'} rate={exchange_rate || '0'} />
        <Button size="large" issue={!sheet.method && ['method', '请选择支付方式']} busy={sheet.isLoading} onClick={sheet.submit}>
          {sheet.paysServices ? '支付服务费' : '去支付'}
        </Button>
      </BottomBar>
    </>
  )
})

const Services = ({ fees }: { fees: PaymentDue['service_list'] }) => (
  <section className="mx-15 border-line border-y py-12">
    <h3 className="mb-4 font-semibold text-14">增值服务费用</h3>
    {fees.map(({ title, price_jp }, index) => (
      <Fact key={index} label={title} value={price_jp} />
    ))}
  </section>
)
