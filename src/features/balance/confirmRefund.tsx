import type { BalanceInfo } from '~/api/payment/balance'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { groupDigits, yuanText } from '~/ui/text/price/amounts'
import { WholeAmounts } from '~/ui/text/price/WholeAmounts'

export const confirmRefund = ({ can_refund_amount, can_refund_rmb }: BalanceInfo['can_refund_info']) =>
  showConfirmDialog({
    title: '申请退款',
    content: (
      <>
        <p className="mb-9 text-13 text-ink">
          <b className="mr-2 font-digit text-30 leading-36">{groupDigits(can_refund_amount)}</b>日元
        </p>
        <p>
          <WholeAmounts text={`将按充值时支付金额${yuanText(can_refund_rmb || 0)}人民币，3个工作日内原路退回到支付账户`} />
        </p>
        <p className="mt-9 text-ink">是否确认申请退款？</p>
      </>
    ),
    cancelText: '取消',
    confirmText: '申请退款',
  })
