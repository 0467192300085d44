import {
  defaultsUnlessSent,
  jsonToDouble,
  jsonToFlag,
  jsonToInt,
  jsonToString,
  listOrMembersOf,
  member,
  oneOf,
  type RecordOf,
  record,
  required,
} from '../client/read'
import { get, type NoParams, noContent, postQuietly } from '../client/request'
import { type PayParams, paymentMethodOptions, payParams } from './pay'

export const balanceInfo = record({
  /** The user's balance, in whole yen. The back end may leave it out for a user who has never topped up, which is read as 0. */
  user_balance_info: defaultsUnlessSent(
    record({
      total_amount: jsonToInt,
      used_amount: jsonToInt,
      recharged_amount: jsonToInt,
      refunded_amount: jsonToInt,
    }),
  ),
  /** What can be refunded now, in yen, and the yuan that the user receives for it. */
  can_refund_info: record({ can_refund_amount: jsonToString, can_refund_rmb: jsonToString }),
  /** In HTML. */
  tips: jsonToString,
})
export type BalanceInfo = RecordOf<typeof balanceInfo>

export const balanceSources = { order: '2' } as const

const balanceLogEntry = record({
  id: jsonToString,
  /** In yen. Below 0 if the user has spent it. */
  amount: jsonToInt,
  created_at: jsonToString,
  detail: record({ order_sn: jsonToString }),
  show_rmb: jsonToFlag,
  log_rmb: jsonToDouble,
  src: oneOf(balanceSources),
  src_desc: jsonToString,
})
export type BalanceLogEntry = RecordOf<typeof balanceLogEntry>

export const rechargeInfo = record({
  /** The limits for one top-up. If the back end sends none, the user can't top up. */
  recharge_info: defaultsUnlessSent(record({ min_recharge_amount: jsonToInt, max_recharge_amount: jsonToInt })),
  /** In HTML. */
  recharge_tips: jsonToString,
  /** Yuan per yen. */
  exchange_rate: jsonToDouble,
  /** A warning that the user must confirm before paying. */
  recharge_warning: jsonToString,
  pay_type_list: paymentMethodOptions,
})
export type RechargeInfo = RecordOf<typeof rechargeInfo>

export const userBalanceGetUserBalanceInfo = get<NoParams, BalanceInfo>('/UserBalance/getUserBalanceInfo', required(balanceInfo))
/** Returns the changes older than the one with `last_id`. Without an id, returns the latest. */
export const userBalanceGetUserBalanceLogs = get<{ last_id: string }, BalanceLogEntry[]>(
  '/UserBalance/getUserBalanceLogs',
  member('list', listOrMembersOf(balanceLogEntry)),
)
/** Refunds the whole refundable balance. */
export const userBalanceApplyRefund = postQuietly<NoParams, void>('/UserBalance/applyRefund', noContent)
export const userBalanceRechargeIndex = get<NoParams, RechargeInfo>('/UserBalance/rechargeIndex', required(rechargeInfo))
/** `charge_amount` is in yen. */
export const userBalanceRecharge = postQuietly<{ charge_amount: number; pay_id: string }, PayParams | undefined>(
  '/UserBalance/recharge',
  payParams,
)
