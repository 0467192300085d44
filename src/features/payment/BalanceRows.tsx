import type { BalanceDeduction } from '~/api/payment/pay'
import { openRechargePage } from '~/features/balance/openers'
import { Switch } from '~/ui/input/Switch'
import { HelpButton } from '~/ui/layout/facts/Fact'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { yenText } from '~/ui/text/price/amounts'
import { showDeductibleFeesDialog } from './sheet/DeductibleFees'

interface BalanceRowsProps {
  balance: BalanceDeduction
  isUsed: boolean
  /** Whether the user can read which fees the balance covers, even if the back end names none. */
  isExplained?: boolean
  onUse: (isUsed: boolean) => void
  /** Called when the user returns from the page where they can top up. */
  onCharged: () => void
}

export const BalanceRows = ({ balance, isUsed, isExplained, onUse, onCharged }: BalanceRowsProps) => (
  <Rows>
    <Row
      label="我的可用余额"
      value={
        <>
          <span className="whitespace-nowrap text-ink tabular-nums">{yenText(balance.total_amount)}</span>
          <span className="ml-10 inline-block">充值</span>
        </>
      }
      onClick={() => openRechargePage().then(onCharged)}
    />
    <Row
      label={
        <>
          使用余额抵扣服务
          {(isExplained || balance.trans_discount_items.length > 0) && (
            <HelpButton label="余额抵扣" help={() => showDeductibleFeesDialog(balance)} />
          )}
        </>
      }
      hint={deduction(balance, isUsed)}
      control={<Switch checked={isUsed} onChange={onUse} />}
    />
  </Rows>
)

function deduction({ total_amount, can_deduct_jp }: BalanceDeduction, isUsed: boolean) {
  if (total_amount <= 0) return '无可用余额'
  return isUsed ? <b className="font-medium text-green">-{yenText(can_deduct_jp)}</b> : `可抵扣${yenText(can_deduct_jp)}，不使用`
}
