import type { AppLauncherPlugin } from '@capacitor/app-launcher'
import { appEvents } from '~/api/client/events'
import { showPayer, visit } from './openers'

/** Opens Alipay, which brings the user back with a link. The browser opens all other URLs. */
export const appLauncher: Partial<AppLauncherPlugin> = {
  async openUrl({ url }) {
    const { hostname, searchParams } = new URL(url)
    if (hostname !== 'payer.mall.test') return { completed: false }
    void visit(() => showPayer({ app: 'alipay', out_trade_id: searchParams.get('trade') ?? '' })).then(
      (outcome) =>
        outcome !== 'silent' &&
        appEvents.publish('paymentReturn', { mayBePaid: outcome === 'done', isCancelled: outcome === 'cancelled' }),
    )
    return { completed: true }
  },
}
