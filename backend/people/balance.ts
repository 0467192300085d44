import { remembered, type Shopper } from '../market.ts'
import { Ledger } from './ledger.ts'

/** Why a balance changes. */
export const reasons = { charge: '余额充值', payment: '订单支付', return: '订单退款', message: '卖家留言', refund: '余额退款' }

/** The yen that a shopper has laid up: charged, spent on orders, and given back. */
export const balanceOf = remembered((_: Shopper) => new Ledger())
