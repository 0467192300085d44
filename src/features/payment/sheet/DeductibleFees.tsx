import type { BalanceDeduction } from '~/api/payment/pay'
import { showNotice } from '~/ui/feedback/notice'
import { Fact } from '~/ui/layout/facts/Fact'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import { yenText } from '~/ui/text/price/amounts'

export const showDeductibleFeesDialog = (balance: BalanceDeduction) =>
  showNotice(<DeductibleFees {...balance} />, { title: '', align: 'start', confirmText: '我知道了' })

const DeductibleFees = ({ max_discount_amount, trans_discount_items, tips }: BalanceDeduction) => (
  <>
    <Fact label="当前订单可抵扣费用合计" value={<b className="font-semibold text-ink">{yenText(max_discount_amount)}</b>} />
    {trans_discount_items.map(({ name, discount_amount }) => (
      <Fact key={name} label={name} value={yenText(discount_amount || 0)} />
    ))}
    {tips && (
      <div className="mt-12 rounded-12 bg-mist p-12 text-12 leading-18">
        <h3 className="font-semibold text-13 text-ink">注意事项</h3>
        <HtmlContentView html={tips} className="mt-4 whitespace-normal" />
      </div>
    )}
  </>
)
