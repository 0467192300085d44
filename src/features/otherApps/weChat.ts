import { parseUrl } from '~/api/client/parseUrl'
import { hasOtherApps } from '~/device/phone'
import { buildSettings } from '~/device/settings'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { userStore } from '~/stores/user/user'
import { showToastMessage } from '~/ui/feedback/feedback'

/** The versions of a mini-program. WeChat knows each by its index. */
export const miniProgramTypes = ['正式版', '测试版', '体验版'] as const

/** Only the developer page can change it, until the app starts again. */
export const miniProgramType = { chosen: 0 }

export const ownMiniProgram = () => remoteConfig.config?.app_upgrade?.jump_miniappid || buildSettings.weChat.program

/** Undefined if the phone has no WeChat. */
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

/** The message if `findWeChat` finds none. `instead` is what a user in a browser can do. */
export const missingWeChat = (advice = '请用澄岫市集手机App') => (hasOtherApps() ? '请安装微信' : `浏览器里打不开微信，${advice}`)

export function showWeChatError(error: Error) {
  console.debug('[WX]', error)
  if (!/^User cancelled|superseded/.test(error.message)) showToastMessage(error.message)
}

/** Without an `id`, it is the service's own mini-program. */
export async function openWeChatMiniProgram(path: string, id?: string) {
  const plugins = await findWeChat()
  if (!plugins) return void showToastMessage(missingWeChat())
  // WeChat only responds once the user is back, or never, so nothing waits for it.
  plugins.WeChat.openMiniProgram({ username: id || ownMiniProgram(), path, type: miniProgramType.chosen }).catch(showWeChatError)
}

export function openWeChatMiniProgramWithUser(link: string) {
  const path = withUser(link)
  console.debug(`[WX] path=${link}`)
  return openWeChatMiniProgram(path)
}

function withUser(link: string) {
  if (!parseUrl(link, 'https://program')) return ''
  const [page, query] = link.split(/\?(.*)/s)
  const params = new URLSearchParams(query)
  params.set('user_id', userStore.userIdOrZero)
  return `${page}?${params}`
}
