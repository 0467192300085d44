import { type Family, Refusal } from '../family.ts'
import { remembered, type Shopper } from '../market.ts'

export const isBanned = ({ phone }: Shopper) => phone.endsWith('9999')
export const isNewcomer = remembered((shopper: Shopper) => ({ value: shopper.phone.endsWith('0') }))

export const session: Family = {
  '/User/sendCaptcha': ({ mobile = '' }) => {
    if (!/^1\d{10}$/.test(mobile)) throw new Refusal(1001, '请输入正确的手机号')
  },
  '/User/bindMobile': ({ mobile = '', captcha }, call) => {
    if (!/^1\d{10}$/.test(mobile)) throw new Refusal(1001, '请输入正确的手机号')
    if (captcha !== '8888') throw new Refusal(1002, '验证码错误')
    const { shopper, isNew } = call.signIn(mobile)
    return { uid: shopper.uid, is_newbie: isNew && isNewcomer(shopper).value ? 1 : 0 }
  },
  '/User/logout': (_, call) => call.signOut(),
  '/User/getUserHasPayedOrder': (_, { visitor }) => ({
    has_payed_order: Boolean(visitor) && !isNewcomer(visitor as Shopper).value,
  }),
}
