import {
  defaultsUnlessSent,
  jsonToDouble,
  jsonToFlag,
  jsonToInt,
  jsonToString,
  listOrMembersOf,
  part,
  type RecordOf,
  record,
  required,
} from '../road/read'
import { get, type NoParams, nothing, postQuietly } from '../road/request'
import { type PayParams, paymentMethodOptions, payParams } from './pay'

export const balanceInfo = record({
  /** In whole yen. Who has never charged anything may have none, which is an empty balance. */
  user_balance_info: defaultsUnlessSent(
    record({
      total_amount: jsonToInt,
      used_amount: jsonToInt,
      recharged_amount: jsonToInt,
      refunded_amount: jsonToInt,
    }),
  ),
  /** What can be paid back now: in yen, and the yuan that the user gets for it. */
  can_refund_info: record({ can_refund_amount: jsonToString, can_refund_rmb: jsonToString }),
  /** The rules, in HTML. */
  tips: jsonToString,
})
export type BalanceInfo = RecordOf<typeof balanceInfo>

const balanceLogEntry = record({
  id: jsonToString,
  /** In yen, below 0 for what was spent. */
  amount: jsonToInt,
  created_at: jsonToString,
  detail: record({ order_sn: jsonToString }),
  show_rmb: jsonToFlag,
  log_rmb: jsonToDouble,
  /** "2" belongs to an order. */
  src: jsonToString,
  src_desc: jsonToString,
})
export type BalanceLogEntry = RecordOf<typeof balanceLogEntry>

export const rechargeInfo = record({
  /** Where no limits are sent, nothing can be charged. */
  recharge_info: defaultsUnlessSent(record({ min_recharge_amount: jsonToInt, max_recharge_amount: jsonToInt })),
  /** In HTML. */
  recharge_tips: jsonToString,
  /** Yuan for one yen. */
  exchange_rate: jsonToDouble,
  /** To be confirmed before anything is paid. */
  recharge_warning: jsonToString,
  pay_type_list: paymentMethodOptions,
})
export type RechargeInfo = RecordOf<typeof rechargeInfo>

export const userBalanceGetUserBalanceInfo = get<NoParams, BalanceInfo>('/UserBalance/getUserBalanceInfo', required(balanceInfo))
/** The changes that are older than the one with `last_id`; the latest without one. */
export const userBalanceGetUserBalanceLogs = get<{ last_id: string }, BalanceLogEntry[]>(
  '/UserBalance/getUserBalanceLogs',
  part('list', listOrMembersOf(balanceLogEntry)),
)
/** Pays back all that can be. */
export const userBalanceApplyRefund = postQuietly<NoParams, void>('/UserBalance/applyRefund', nothing)
export const userBalanceRechargeIndex = get<NoParams, RechargeInfo>('/UserBalance/rechargeIndex', required(rechargeInfo))
/** Begins the payment of so many yen. */
export const userBalanceRecharge = postQuietly<{ charge_amount: number; pay_id: string }, PayParams | undefined>(
  '/UserBalance/recharge',
  payParams,
)
