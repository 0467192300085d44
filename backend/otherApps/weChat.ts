import type { CapacitorWechatPlugin } from '@capgo/capacitor-wechat'
import { type Outcome, showFriendPicker, showMiniProgram, showPayer, visit } from './openers'

/** Settles a call to WeChat by the outcome of the visit, with WeChat's own error codes. After `silent`, it never settles. */
function end(outcome: Outcome, failure: string) {
  if (outcome === 'silent') return new Promise<never>(() => {})
  if (outcome === 'cancelled') throw Object.assign(new Error('User cancelled'), { code: '-2' })
  if (outcome === 'failed') throw Object.assign(new Error(failure), { code: '-1' })
}

export const weChat: Partial<CapacitorWechatPlugin> = {
  initialize: async () => {},
  isInstalled: async () => ({ installed: true }),
  async openMiniProgram({ username, path = '', type = 0 }) {
    await end(await visit(() => showMiniProgram({ id: username, path, type })), '小程序打开失败，请稍后重试')
    return {}
  },
  async share({ title = '', description, imageUrl: picture, miniProgramPath: target = '' }) {
    await end(
      await visit(() => showFriendPicker({ app: 'wechat', card: { title, description, picture, target } })),
      '分享失败，请稍后重试',
    )
  },
  async sendPaymentRequest({ prepayId }) {
    await end(await visit(() => showPayer({ app: 'wechat', out_trade_id: prepayId.replace(/^wx/, '') })), 'WeChat error (-1)')
  },
}
