import { foreground } from '~/device/foreground'
import type { ServiceGoods } from '~/device/plugins'
import type { ProfileEntry } from '~/features/otherApps/customerService'
import { page, risingPage } from '~/navigation/opener'

/** How a visit to another app ended. Of some the app never hears. */
export type Outcome = 'done' | 'cancelled' | 'failed' | 'silent'

/** What a friend gets to see. */
export interface SharedCard {
  title: string
  description?: string
  /** The address of a picture. */
  picture?: string
  /** Where a tap on it leads: a page of the mini-program, or an address. */
  target: string
}

export const showPayer = risingPage<{ app: 'wechat' | 'alipay'; out_trade_id: string }, Outcome>(() => import('./PayerPage'))
export const showFriendPicker = risingPage<{ app: 'wechat' | 'qq'; card: SharedCard }, Outcome>(
  () => import('./FriendPickerPage'),
)
export const showMiniProgram = risingPage<{ id: string; path: string; type: number }, Outcome>(() => import('./MiniProgramPage'))
export const showChat = page<{ profile: ProfileEntry[]; goods?: ServiceGoods }>(() => import('./chat/ChatPage'))

/** The user is in another app for as long as the panel that `open` shows. */
export const visit = (open: () => Promise<Outcome | undefined>): Promise<Outcome> =>
  foreground.leaveFor(async () => (await open()) ?? 'cancelled')
