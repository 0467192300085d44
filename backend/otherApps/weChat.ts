import type { CapacitorWechatPlugin } from '@capgo/capacitor-wechat'
import { type Outcome, showPayer, visit } from './openers'

/** Fails as the plugin does, with the number that WeChat gives as a reason. */
const failures = {
  cancelled: Object.assign(new Error('User cancelled'), { code: '-2' }),
  failed: Object.assign(new Error('WeChat error (-1)'), { code: '-1' }),
}

/** Ends a call as the user has ended the visit. Of a silent one nobody ever hears. */
function end(outcome: Outcome) {
  if (outcome === 'silent') return new Promise<never>(() => {})
  if (outcome !== 'done') throw failures[outcome]
}

/** Stands for WeChat. */
export const weChat: Partial<CapacitorWechatPlugin> = {
  initialize: async () => {},
  isInstalled: async () => ({ installed: true }),
  /** The marketplace names the trade in the number that it gives to WeChat. */
  sendPaymentRequest: async ({ prepayId }) =>
    end(await visit(() => showPayer({ app: 'wechat', out_trade_id: prepayId.replace(/^wx/, '') }))),
}
