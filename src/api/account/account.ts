import {
  jsonToBool,
  jsonToFlag,
  jsonToInt,
  jsonToString,
  listOf,
  orNone,
  type RecordOf,
  record,
  required,
  requiredList,
} from '../client/read'
import { get, type NoParams, noContent, postQuietly } from '../client/request'
import { bidStatus, orderListTabs } from '../orders/tabs'
import { vipProgress } from '../rewards/vipProgress'

const inviterInfo = record({ nickname: jsonToString, display_name: jsonToString, invite_code: jsonToString })
export type InviterInfo = RecordOf<typeof inviterInfo>

export const personalCenterInfo = record({
  user_info: record({
    nickname: jsonToString,
    phone: jsonToString,
    avatar: jsonToString,
    is_auth: jsonToBool,
    /** `invite_code` is the inviter's. */
    invite_info: record({ invite_code: jsonToString, can_bind_inviter: jsonToFlag, user: orNone(inviterInfo) }),
  }),
  score_info: record({ is_sign_in: jsonToBool, score: jsonToInt }),
  order_stat: record({
    [orderListTabs.paid]: jsonToInt,
    [orderListTabs.inHouse]: jsonToInt,
    [orderListTabs.pendingReceive]: jsonToInt,
    [orderListTabs.pendingExhibition]: jsonToInt,
  }),
  coupon_info: record({ coupon_count: jsonToInt }),
  auction_info: record({
    [bidStatus.running]: jsonToInt,
    [bidStatus.won]: jsonToInt,
    [bidStatus.lost]: jsonToInt,
    [bidStatus.calledOff]: jsonToInt,
  }),
  new_goods_subcribe: record({ unread_total: jsonToInt, has_subscribe: jsonToBool }),
  free_purchase_info: record({ wait_pay_count: jsonToInt }),
  /** Card pages that the 我的 tab shows in part, or links to. */
  config_page_ids: record({ advertise_page_id: jsonToString, guide_page_id: jsonToString, service_desc_page_id: jsonToString }),
  user_vip_info: vipProgress,
  user_search_block: record({ blocked_goods_count: jsonToInt, blocked_sellers_count: jsonToInt }),
})
export type PersonalCenterInfo = RecordOf<typeof personalCenterInfo>

const userWalletInfo = record({
  user_balance_amount: jsonToInt,
  share_order_cnt: jsonToInt,
  user_collect_count: jsonToInt,
  foot_print_cnt: jsonToInt,
})
type UserWalletInfo = RecordOf<typeof userWalletInfo>

export const expireScoreInfo = record({
  is_show: jsonToBool,
  expire_score: jsonToInt,
  expire_date: jsonToString,
  expire_tips: jsonToString,
  has_wait_send_order: jsonToBool,
})
export type ExpireScoreInfo = RecordOf<typeof expireScoreInfo>

const scoreRecord = record({ score: jsonToInt, src_desc: jsonToString, created_at: jsonToString })
export type ScoreRecord = RecordOf<typeof scoreRecord>

export const userGetPersonalInfo = get<NoParams, PersonalCenterInfo>('/User/getPersonalInfo', required(personalCenterInfo))
export const userGetUserWalletInfo = get<NoParams, UserWalletInfo>('/User/getUserWalletInfo', required(userWalletInfo))
export const userGetExpireScore = get<{ from?: 'score_main' }, ExpireScoreInfo>('/User/getExpireScore', expireScoreInfo)
export const userGetScoreList = get<{ page: number; count: 20 }, ScoreRecord[]>(
  '/User/getScoreList',
  requiredList(listOf(scoreRecord)),
)

const baseInfo = record({ user: required(record({ id: jsonToString, avatar: jsonToString, invite_code: jsonToString })) })
/** `invite_code` is the user's own, to give to friends. */
export const userGetBaseInfo = get<NoParams, RecordOf<typeof baseInfo>>('/User/getBaseInfo', baseInfo)

/** `avatar` is the key of an uploaded picture. */
export const userUpdateInfoByUid = postQuietly<{ nickname?: string; avatar?: string }, void>('/User/updateInfoByUid', noContent)
export const userBindInviter = postQuietly<{ inviter_code: string }, { inviter?: InviterInfo }>(
  '/User/bindInviter',
  record({ inviter: orNone(inviterInfo) }),
)
/** Closes the user's account for good. */
export const userSetDisable = postQuietly<NoParams, void>('/User/setDisable', noContent)
