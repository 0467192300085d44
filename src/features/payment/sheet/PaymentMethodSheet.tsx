import { observer } from 'mobx-react-lite'
import type { PaymentMethodOption } from '~/api/payment/pay'
import type { PaymentDue } from '~/api/payment/paymentSheet'
import { usePageState } from '~/navigation/LayersView'
import type { Opened } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { PaymentMethods } from '~/ui/input/choices/PaymentMethods'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Fact } from '~/ui/layout/facts/Fact'
import { PaySum } from '~/ui/layout/PaySum'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { useOrderChanges } from '~/ui/state/moments/useOrderChanges'
import { RowsSkeleton } from '~/ui/state/skeletons'
import { BalanceRows } from '../BalanceRows'
import type { PaymentSheetRequest } from '../openers'
import { PaymentSheet } from './PaymentSheet'

export default observer(function PaymentMethodSheet({
  close,
  layer: _,
  ...request
}: Opened<PaymentSheetRequest, PaymentMethodOption>) {
  const sheet = usePageState(() => new PaymentSheet(request, close))
  // Another window may have paid the same, and then the back end refuses to take it again.
  useOrderChanges(sheet.load)
  const { due } = sheet
  return (
    <>
      <SheetTitleBar title="支付方式" onClose={close} />
      {due ? <Due sheet={sheet} due={due} /> : <RowsSkeleton count={4} />}
    </>
  )
})

const Due = observer(function Due({ sheet, due }: { sheet: PaymentSheet; due: PaymentDue }) {
  const { pay_type_list, service_list, user_balance_info, pay_amount_jp, pay_amount_rmb, exchange_rate } = due
  return (
    <>
      <PaymentMethods options={pay_type_list} chosen={sheet.method} onChange={sheet.choose} />
      {service_list.length > 0 && <Services fees={service_list} />}
      {sheet.pays && user_balance_info && (
        <BalanceRows balance={user_balance_info} isUsed={sheet.usesBalance} onUse={sheet.useBalance} onCharged={sheet.load} />
      )}
      <BottomBar className="bg-butter">
        <PaySum yen={pay_amount_jp} yuan={pay_amount_rmb || '0'} rate={exchange_rate || '0'} />
        <Button size="large" busy={sheet.isStale} onClick={sheet.submit}>
          {service_list.length > 0 ? '支付服务费' : '去支付'}
        </Button>
      </BottomBar>
    </>
  )
})

const Services = ({ fees }: { fees: PaymentDue['service_list'] }) => (
  <section className="mx-15 border-fog border-y py-12">
    <h3 className="mb-4 font-semibold text-14">增值服务费用</h3>
    {fees.map(({ title, price_jp }, place) => (
      <Fact key={place} label={title} value={price_jp} />
    ))}
  </section>
)
