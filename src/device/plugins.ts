import type { AppLauncherPlugin } from '@capacitor/app-launcher'
import { Clipboard as PhoneClipboard } from '@capacitor/clipboard'
import { type PluginListenerHandle, registerPlugin } from '@capacitor/core'
import { Filesystem as PhoneFilesystem } from '@capacitor/filesystem'
import type { CapacitorWechatPlugin } from '@capgo/capacitor-wechat'
import { awaitWithForegroundTimeout } from './awaitWithForegroundTimeout'

// The phone's plugins. Load this file only by `import()`, which keeps it out of the app's first start. An async function must not
// return a plugin itself, since `await` would call its `then`.

const tenSeconds = 10_000

/**
 * Calls that end when the user has done something in another app. That may take any time, so their callers decide how long to
 * wait.
 */
const answeredByUser: unknown[] = ['sendPaymentRequest', 'openMiniProgram', 'share'] satisfies (keyof CapacitorWechatPlugin)[]

/** Makes a plugin's calls fail if no response comes, since a loading box covers the app until then. */
function withTimeLimit<Plugin extends object>(plugin: Plugin): Plugin {
  const get = (_: Plugin, name: string | symbol) => {
    const call: unknown = Reflect.get(plugin, name)
    if (typeof call !== 'function' || answeredByUser.includes(name)) return call
    return async (...args: unknown[]) => {
      const result = Promise.resolve(call(...args)).then((value) => ({ value }))
      const inTime = await awaitWithForegroundTimeout(result, tenSeconds)
      if (!inTime) throw new Error(`no answer to ${String(name)}`)
      return inTime.value
    }
  }
  return new Proxy(plugin, { get })
}

/** Features of the phone itself. Use them only if `isPhoneApp`: in a browser, the app has other ways. */
export const Clipboard = withTimeLimit(PhoneClipboard)
export const Filesystem = withTimeLimit(PhoneFilesystem)
export { App } from '@capacitor/app'
export { Directory } from '@capacitor/filesystem'
export { Share } from '@capacitor/share'
export { AndroidSettings, IOSSettings, NativeSettings } from 'capacitor-native-settings'

declare global {
  /** The panels that simulate the phone's other apps, by the names of their plugins. Only a demonstration has any. */
  var simulatedApps: Record<string, { web: () => Promise<object> }> | undefined
}

/**
 * Calls another app of the phone: on a phone by its plugin, in a demonstration by a panel. In a plain browser, each call fails.
 */
const otherApp = <T extends object>(name: string) => withTimeLimit(registerPlugin<T>(name, globalThis.simulatedApps?.[name]))

export const WeChat = otherApp<CapacitorWechatPlugin>('CapacitorWechat')
export const AppLauncher = otherApp<AppLauncherPlugin>('AppLauncher')

// The following apps have no ready-made plugins. DEPLOY.md says what each is for.

export interface QQPlugin {
  /** Tells QQ that the user has agreed to what it learns about the phone. */
  setIsPermissionGranted(options: { granted: boolean }): Promise<void>
  registerApp(options: { appId: string; universalLink: string }): Promise<void>
  /** `scene` 0 sends the link to a chat. */
  shareWebpage(options: {
    scene: 0
    title: string
    summary?: string
    imageUri?: string
    targetUrl: string
    extInt: 0
  }): Promise<void>
  addListener(event: 'response', listener: (result: object) => void): Promise<PluginListenerHandle>
}
export const QQ = otherApp<QQPlugin>('QQ')

export interface ServiceGoods {
  commodityInfoTitle: string
  commodityInfoDesc: string
  pictureUrl: string
  commodityInfoUrl: string | null
  note: string
  show: true
  sendByUser: true
}

export interface ServicePlugin {
  registerApp(options: { appKey: string; appName: string }): Promise<void>
  /** `data` is a list in JSON: what customer service sees of the user. */
  setUserInfo(options: { userId: string; data: string }): Promise<void>
  openServiceWindow(options: {
    source: { sourceTitle: string; sourceUrl: string; sourceCustomInfo: string }
    sessionTitle: string
    groupId: number
    staffId: number
    robotId: number
    faqTemplateId: number
    vipLevel: number
    robotFirst: boolean
    showQuitQueue: boolean
    showCloseSessionEntry: boolean
    hidesBottomBarWhenPushed: boolean
    hideHistoryMessages: boolean
    autoSendInRobot: boolean
    commodityInfo?: ServiceGoods
  }): Promise<void>
}
export const Service = otherApp<ServicePlugin>('Service')

export interface PushMessage {
  notification?: { title?: string; body?: string }
  /** `action` is the in-app link that the message opens, `icon` the URL of a picture. */
  data?: { action?: string; icon?: string }
}

/** A message that the user taps may start the app, so the plugin keeps all events until the app listens. */
interface PushPlugin {
  /** The phone's token at the push service. */
  addListener(event: 'token', listener: (result: { token: string }) => void): Promise<PluginListenerHandle>
  /** `received`: the message came while the app was in front. `opened`: the user has tapped it among the phone's notifications. */
  addListener(event: 'received' | 'opened', listener: (message: PushMessage) => void): Promise<PluginListenerHandle>
}
export const Push = otherApp<PushPlugin>('Push')

interface AlbumPlugin {
  /** `image` is in base64. */
  save(options: { image: string; quality: number }): Promise<void>
}
export const Album = otherApp<AlbumPlugin>('Album')

export interface UpgradePlugin {
  upgrade(options: {
    url: string
    fileName: string
    notificationVisibility: number
    notificationStyle: number
    installType: number
    useDownloadManager: boolean
    upgradeFlavor: number
  }): Promise<{ id: number }>
  pause(options: { id: number }): Promise<void>
  /** Continues a paused download. */
  upgradeWithId(options: { id: number; notificationVisibility: number; installType: number }): Promise<void>
  /** `status`: 0 paused, 1 pending, 2 downloading, 3 done, 4 failed, 5 cancelled. */
  addListener(
    event: 'progress',
    listener: (download: { percent?: number; status?: number }) => void,
  ): Promise<PluginListenerHandle>
}
/** Only for Android. */
export const Upgrade = otherApp<UpgradePlugin>('Upgrade')
