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
  /** The user's balance, in whole yen. The back end may leave it out for a user who has never charged anything, which is read as 0. */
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
  /** The rules of the balance, in HTML. */
  tips: jsonToString,
})
export type BalanceInfo = RecordOf<typeof balanceInfo>

/** The sources of a change of the balance that the app shows in a way of their own. */
export const balanceSources = { order: '2' } as const

const balanceLogEntry = record({
  id: jsonToString,
  /** The change of the balance in yen, below 0 for what the user has spent. */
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
  /** The least and the most that the user can charge at once. Where the back end sends no limits, they can't charge anything. */
  recharge_info: defaultsUnlessSent(record({ min_recharge_amount: jsonToInt, max_recharge_amount: jsonToInt })),
  /** The rules for charging the balance, in HTML. */
  recharge_tips: jsonToString,
  /** How many yuan one yen is. */
  exchange_rate: jsonToDouble,
  /** A warning that the user has to confirm before they pay. */
  recharge_warning: jsonToString,
  pay_type_list: paymentMethodOptions,
})
export type RechargeInfo = RecordOf<typeof rechargeInfo>

export const userBalanceGetUserBalanceInfo = get<NoParams, BalanceInfo>('/UserBalance/getUserBalanceInfo', required(balanceInfo))
/** The changes that are older than the one with `last_id`; the latest without one. */
export const userBalanceGetUserBalanceLogs = get<{ last_id: string }, BalanceLogEntry[]>(
  '/UserBalance/getUserBalanceLogs',
  member('list', listOrMembersOf(balanceLogEntry)),
)
/** Has the whole refundable balance paid back to the user. */
export const userBalanceApplyRefund = postQuietly<NoParams, void>('/UserBalance/applyRefund', noContent)
export const userBalanceRechargeIndex = get<NoParams, RechargeInfo>('/UserBalance/rechargeIndex', required(rechargeInfo))
/** Begins a payment that adds `charge_amount` yen to the balance. */
export const userBalanceRecharge = postQuietly<{ charge_amount: number; pay_id: string }, PayParams | undefined>(
  '/UserBalance/recharge',
  payParams,
)
