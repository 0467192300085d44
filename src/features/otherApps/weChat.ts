import { buildSettings } from '~/device/settings'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { userStore } from '~/stores/user/user'
import { showToastMessage } from '~/ui/feedback/feedback'

/** The versions of a mini-program, by the number that WeChat knows them by. */
export const miniProgramTypes = ['正式版', '测试版', '体验版'] as const

/** Which of them opens. The developer page chooses; each start begins with the released one. */
export const miniProgramType = { chosen: 0 }

/** The service's own mini-program. */
export const ownMiniProgram = () => remoteConfig.config?.app_upgrade?.jump_miniappid || buildSettings.weChat.program

/** Answers the phone's WeChat once it knows which app asks, and nothing where the phone has none. */
export async function findWeChat(appId = buildSettings.weChat.appId) {
  const { WeChat } = await import('~/device/plugins')
  try {
    await WeChat.initialize({ appId, universalLink: buildSettings.weChat.universalLink })
    const { installed } = await WeChat.isInstalled()
    return installed ? { WeChat } : undefined
  } catch (error) {
    console.debug('[WX]', error)
    return undefined
  }
}

/** Quotes why WeChat did not do something. Who called it off, or began something else in the meantime, knows that. */
export function quoteWeChat(error: Error) {
  console.debug('[WX]', error)
  if (!/^User cancelled|superseded/.test(error.message)) showToastMessage(error.message)
}

/** Opens a page of a mini-program, the service's own when no id is given. */
export async function openWeChatMiniProgram(path: string, id?: string) {
  const found = await findWeChat()
  if (!found) return void showToastMessage('请安装微信')
  // WeChat answers when the user is back, if ever, so nobody waits for it.
  found.WeChat.openMiniProgram({ username: id || ownMiniProgram(), path, type: miniProgramType.chosen }).catch(quoteWeChat)
}

/** Opens a page of the service's own mini-program, and tells it who the user is. */
export function openWeChatMiniProgramWithUser(link: string) {
  const path = withUser(link)
  console.debug(`[WX] path=${path}`)
  return openWeChatMiniProgram(path)
}

/** Nothing where the link can't be read. */
function withUser(link: string) {
  if (!URL.canParse(link, 'https://program')) return ''
  const [page, query] = link.split(/\?(.*)/s)
  const told = new URLSearchParams(query)
  told.set('user_id', userStore.sentUserId)
  return `${page}?${told}`
}
