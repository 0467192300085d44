import { post } from '../client/changes'
import {
  type CodeIn,
  defaultsUnlessSent,
  jsonToBool,
  jsonToInt,
  jsonToIntOrNone,
  jsonToString,
  listOf,
  orNone,
  type RecordOf,
  record,
  required,
} from '../client/read'
import { get, type NoParams } from '../client/request'
import { type UserVipConfig, userVipFields, vipCoupons, vipLevels } from '../content/config'
import { changesOrderOnce } from '../orders/operations'

const activeValueRecord = record({ id: jsonToString, src_desc: jsonToString, active_at: jsonToString, value: jsonToInt })
export type VipActiveValueRecord = RecordOf<typeof activeValueRecord>

/** `max_id` requests the next records. 0 ends the list. */
const activeValueList = defaultsUnlessSent(record({ list: listOf(activeValueRecord), max_id: jsonToInt }))

const userVipPage = required(record({ ...userVipFields, level: vipLevels, coupon_detail: vipCoupons }))
export const userVipIndex = get<NoParams, UserVipConfig>('/UserVip/index', userVipPage)
export const userVipGetValueList = get<{ max_id: string }, RecordOf<typeof activeValueList>>(
  '/UserVip/getValueList',
  activeValueList,
)
export const userVipReceiveMonthCoupon = post<{ coupon_id: string[] }, boolean>(
  '/UserVip/receiveMonthCoupon',
  jsonToBool,
  'coupon',
)

export const privileges = { priorityPurchase: 1, subscriptions: 7 } as const
/** Each privilege has fields of its own. */
export const userVipGetUserPrivilege = get<{ privilege_type: CodeIn<typeof privileges> }, unknown>(
  '/UserVip/getUserPrivilege',
  (json) => json,
)

const priorityQuota = record({ user_vip_level: jsonToIntOrNone, remaining_priority: jsonToIntOrNone })
export const userVipGetPriorityQuota = async () =>
  orNone(priorityQuota)(await userVipGetUserPrivilege({ privilege_type: privileges.priorityPurchase }))
export const userVipApplyPriorityPurchase = changesOrderOnce(
  '/UserVip/applyPriorityPurchase',
  ({ can_priority_purchase }) => !can_priority_purchase,
)
