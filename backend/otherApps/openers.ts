import { foreground } from '~/device/foreground'
import type { ServiceGoods } from '~/device/plugins'
import type { ProfileEntry } from '~/features/otherApps/customerService'
import { page, risingPage } from '~/navigation/opener'

/** After `silent`, the app gets no result. */
export type Outcome = 'done' | 'cancelled' | 'failed' | 'silent'

export interface SharedCard {
  title: string
  description?: string
  /** A URL. */
  picture?: string
  /** The page that a tap on the card opens: a path in the mini-program, or a URL. */
  target: string
}

export const showPayer = risingPage<{ app: 'wechat' | 'alipay'; out_trade_id: string }, Outcome>(() => import('./PayerPage'))
export const showFriendPicker = risingPage<{ app: 'wechat' | 'qq'; card: SharedCard }, Outcome>(
  () => import('./FriendPickerPage'),
)
export const showMiniProgram = risingPage<{ id: string; path: string; type: number }, Outcome>(() => import('./MiniProgramPage'))
export const showChat = page<{ profile: ProfileEntry[]; goods?: ServiceGoods }>(() => import('./chat/ChatPage'))

/** Opens a panel that stands for another app. Until it closes, the app behaves as if the user had left it. */
export const visit = (open: () => Promise<Outcome | undefined>): Promise<Outcome> =>
  foreground.leaveFor(async () => (await open()) ?? 'cancelled')
