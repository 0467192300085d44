import { get, nothing } from './request'

/** Hands a coupon to the user. Fails with what the back end has against it. */
export const userSendCoupon = get<{ coupon_id: string }, void>('/User/sendCoupon', nothing)
