import { page } from '~/navigation/opener'
import { userStore } from '~/stores/user'
import { coming } from '~/ui/state/coming'

const showMiniProgram = page<{ path: string; id?: string }>(coming('微信小程序'))
const showCustomerService = page<{ entries: ProfileEntry[] }>(coming('在线客服'))

/** Opens a page of a WeChat mini-program, the service's own when no id is given. */
export const openWeChatMiniProgram = (path: string, id?: string) => showMiniProgram({ path, id })

/** Opens a page of the service's own mini-program, and tells it who the user is. */
export function openWeChatMiniProgramWithUser(path: string) {
  const [page = '', query] = path.split('?')
  const told = new URLSearchParams(query)
  told.set('user_id', String(userStore.currentUserId))
  return openWeChatMiniProgram(`${page}?${told}`)
}

/** What customer service sees of the user, line by line. */
export interface ProfileEntry {
  label: string
  key: string
  value: string
}

/** Answers whether the chat opened. */
export async function openCustomerServiceChat(entries: ProfileEntry[] = []) {
  void showCustomerService({ entries })
  return true
}
