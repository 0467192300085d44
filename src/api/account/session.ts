import { jsonToFlag, nonEmpty, record, required } from '../client/read'
import { get, type NoParams, noContent } from '../client/request'

const yesOrNo = nonEmpty((json) => (typeof json === 'boolean' ? json : undefined))

export const userGetUserHasPayedOrder = get<NoParams, { has_payed_order: boolean }>(
  '/User/getUserHasPayedOrder',
  required(record({ has_payed_order: yesOrNo })),
)
export const userLogout = get<NoParams, void>('/User/logout', noContent)

export const userSendCaptcha = get<{ mobile: string }, void>('/User/sendCaptcha', noContent)
/** The user is signed in only if `uid` is a whole number. */
export const userBindMobile = get<{ mobile: string; captcha: string }, { uid: unknown; is_newbie: boolean }>(
  '/User/bindMobile',
  required(record({ uid: (json) => json, is_newbie: jsonToFlag })),
)
