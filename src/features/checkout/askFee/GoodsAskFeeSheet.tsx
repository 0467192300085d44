import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { openBalancePage } from '~/features/balance/openers'
import type { LayerProps } from '~/navigation/opener'
import { balanceUse } from '~/stores/user/balanceUse'
import { withLoading } from '~/ui/feedback/feedback'
import { Button } from '~/ui/input/Button'
import type { FormIssue } from '~/ui/input/fields/FormValidation'
import { Switch } from '~/ui/input/Switch'
import { BottomBar } from '~/ui/layout/BottomBar'
import { PaySum } from '~/ui/layout/PaySum'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { parseAmount, yenText } from '~/ui/text/price/amounts'
import type { GoodsAskFeeRequest } from '../openers'

/** The user can only pay from their balance. Paying also sends the message. */
export default observer(function GoodsAskFeeSheet({ ask: first, pay, refresh, close }: LayerProps<GoodsAskFeeRequest, boolean>) {
  const [ask, setAsk] = useState(first)
  const [isUsed, setIsUsed] = useState(balanceUse.isOnAtStart)
  const use = (isOn: boolean) => {
    balanceUse.storeLast(isOn)
    setIsUsed(isOn)
  }
  const charge = async () => {
    await openBalancePage()
    setAsk((await refresh()) ?? ask)
  }
  const confirm = () =>
    withLoading(async () => {
      await pay()
      close(true)
    })
  const fee = yenText(ask.price_jp)
  const balance = ask.user_balance_info
  const isShort = balance && parseAmount(balance.total_amount) < parseAmount(ask.price_jp)
  const issue: FormIssue | false = isShort ? ['charge', '余额不足，请先充值'] : !isUsed && ['balance', '请开启余额抵扣']
  const deduction = isUsed ? <b className="font-medium text-green">-{fee}</b> : `可抵扣${fee}，不使用`
  return (
    <>
      <SheetTitleBar title="支付方式" onClose={close} />
      <h3 className="px-15 pb-6 font-semibold text-14">增值服务费</h3>
      <Rows>
        <Row label="代留言服务费" value={<span className="text-ink">{fee}</span>} />
        <Row
          label="我的可用余额"
          value={
            <>
              <span className="mr-10 text-ink">{yenText(balance?.total_amount)}</span>
              <span data-section="charge">充值</span>
            </>
          }
          onClick={charge}
        />
        <Row
          label={<span data-section="balance">使用余额抵扣服务</span>}
          hint={isShort ? '余额不足，请先充值' : deduction}
          control={<Switch checked={isUsed} onChange={use} />}
        />
      </Rows>
      <BottomBar className="bg-butter">
        <PaySum yen={ask.price_jp || '-'} yuan={ask.pay_info?.price_rmb ?? ''} rate={ask.pay_info?.exchange_rate ?? ''} />
        <Button size="large" issue={issue} onClick={confirm}>
          支付服务费
        </Button>
      </BottomBar>
    </>
  )
})
