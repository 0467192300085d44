import type { userBindMobile, userGetUserHasPayedOrder, userSendCaptcha } from '../../../src/api/account/session.ts'
import { minute, now } from '../../catalogue/time.ts'
import { type Endpoints, type FieldsOf, Refusal, type ResponseOf } from '../../endpoint.ts'
import { type Market, memoized } from '../../market.ts'
import { closedNumbers, demoCaptcha } from '../../people/account/phones.ts'
import { hasOrdered, isNewcomer } from '../../people/standing.ts'

/** When each phone number was last sent a code. 8888 works even without one. */
const codesSentAt = memoized((_: Market) => new Map<string, number>())

function phoneNumberOrRefuse(text = '', market: Market) {
  if (!/^\d{11}$/.test(text)) throw new Refusal(1001, '请输入正确的手机号')
  if (closedNumbers(market).has(text)) throw new Refusal(1005, '该手机号的账号已注销，不能再次注册')
  return text
}

export const session: Endpoints = {
  '/User/sendCaptcha': ({ mobile }: FieldsOf<typeof userSendCaptcha>, { market }) => {
    const phone = phoneNumberOrRefuse(mobile, market)
    const sentAt = codesSentAt(market).get(phone) ?? 0
    if (now() - sentAt < minute) throw new Refusal(1003, '验证码发送太频繁，请稍后再试')
    codesSentAt(market).set(phone, now())
  },
  '/User/bindMobile': ({ mobile, captcha }: FieldsOf<typeof userBindMobile>, call): ResponseOf<typeof userBindMobile> => {
    const phone = phoneNumberOrRefuse(mobile, call.market)
    if (captcha !== demoCaptcha) throw new Refusal(1002, `验证码错误，体验时请输入${demoCaptcha}`)
    const sentAt = codesSentAt(call.market).get(phone) ?? now()
    if (now() - sentAt > 5 * minute) throw new Refusal(1004, '验证码已过期，请重新获取')
    codesSentAt(call.market).delete(phone)
    const { shopper, isNew } = call.signIn(phone)
    return { uid: shopper.uid, is_newbie: isNew && isNewcomer(shopper) }
  },
  '/User/logout': (_, call) => call.signOut(),
  '/User/getUserHasPayedOrder': (_, { visitor }): ResponseOf<typeof userGetUserHasPayedOrder> => ({
    has_payed_order: Boolean(visitor && hasOrdered(visitor)),
  }),
}
