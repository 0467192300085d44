import { foreground } from '~/device/foreground'
import { risingPage } from '~/navigation/opener'

/** How a visit to another app ended. Of some the app never hears. */
export type Outcome = 'done' | 'cancelled' | 'failed' | 'silent'

export const showPayer = risingPage<{ app: 'wechat' | 'alipay'; out_trade_id: string }, Outcome>(() => import('./PayerPage'))

/** The user is in another app for as long as the panel that `open` shows. */
export const visit = (open: () => Promise<Outcome | undefined>): Promise<Outcome> =>
  foreground.leaveFor(async () => (await open()) ?? 'cancelled')
