import { page, risingPage } from '~/navigation/opener'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { personalCenter } from '~/stores/user/personalCenter'
import { userStore } from '~/stores/user/user'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { type Outcome, otherApps } from './otherApps'
import type { SharedCard } from './share'
import type { ChatGoods, ProfileEntry } from './visitor'

/** These stand for pages of other apps. `otherApps.visit` opens them. */
export const showPayer = risingPage<{ app: 'wechat' | 'alipay'; out_trade_id: string }, Outcome>(
  () => import('~backend/otherApps/PayerPage'),
)
export const showFriendPicker = risingPage<{ app: 'wechat' | 'qq'; card: SharedCard }, Outcome>(
  () => import('~backend/otherApps/FriendPickerPage'),
)
const showMiniProgram = risingPage<{ path: string; id: string }, Outcome>(() => import('~backend/otherApps/MiniProgramPage'))
const showChat = page<{ profile: ProfileEntry[]; goods?: ChatGoods }>(() => import('~backend/otherApps/chat/ChatPage'))

const pause = (time: number) => new Promise((resolve) => setTimeout(resolve, time))

const ownMiniProgram = 'gh_chengxiu'

/** Opens a page of a WeChat mini-program, the service's own when no id is given. */
export async function openWeChatMiniProgram(path: string, id?: string) {
  if (!otherApps.isInstalled('wechat')) return void showToastMessage('请安装微信')
  const program = id || remoteConfig.config?.app_upgrade?.jump_miniappid || ownMiniProgram
  const outcome = await otherApps.visit(() => showMiniProgram({ path, id: program }))
  if (outcome === 'failed') showToastMessage('小程序打开失败，请稍后重试')
}

/** Opens a page of the service's own mini-program, and tells it who the user is. */
export function openWeChatMiniProgramWithUser(path: string) {
  const [, page = '', query] = path.match(/([^?]*)\??(.*)/s) ?? []
  const told = new URLSearchParams(query)
  told.set('user_id', userStore.sentUserId)
  return openWeChatMiniProgram(`${page}?${told}`)
}

/** Opens the chat, with what `entries` add to the visitor's profile and the goods that it is about. Answers whether it opened. */
export async function openCustomerServiceChat(entries: ProfileEntry[] = [], goods?: ChatGoods) {
  if (!otherApps.isInstalled('service')) {
    showToastMessage('客服初始化失败，请稍后重试')
    return false
  }
  // The app asks who the user is only once he looks at his own tab.
  if (!personalCenter.value) await withLoading(() => Promise.race([personalCenter.refresh().catch(() => {}), pause(3000)]))
  const { visitorProfile } = await import('./visitor')
  void showChat({ profile: visitorProfile(entries), goods })
  return true
}

/** Opens the chat from a page. The service hears which page that is, and what it is `about`. */
export const askService = (page: string, about: ProfileEntry[] = [], goods?: ChatGoods) =>
  openCustomerServiceChat([{ label: '页面来源', key: 'page', value: page }, ...about], goods)
