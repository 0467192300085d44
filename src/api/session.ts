import { jsonToBool, record } from './read'
import { get, type NoParams, nothing } from './request'

export const userGetUserHasPayedOrder = get<NoParams, { has_payed_order: boolean }>(
  '/User/getUserHasPayedOrder',
  record({ has_payed_order: jsonToBool }),
)
export const userLogout = get<NoParams, void>('/User/logout', nothing)
