import { memoized, type Shopper } from '../market.ts'
import { Ledger } from './Ledger.ts'

export const reasons = {
  charge: '余额充值',
  refund: '余额退款',
  message: '卖家留言',
  order: { paid: '订单支付', returned: '订单退款' },
  freight: { paid: '国际运费支付', returned: '国际运费退款' },
  service: { paid: '增值服务支付', returned: '增值服务退款' },
}

/** In yen. */
export const balanceOf = memoized((_: Shopper) => new Ledger())
