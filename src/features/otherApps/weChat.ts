import { buildSettings } from '~/device/settings'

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
