import type { AppLauncherPlugin } from '@capacitor/app-launcher'
import { Clipboard as PhoneClipboard } from '@capacitor/clipboard'
import { type PluginListenerHandle, registerPlugin } from '@capacitor/core'
import { Filesystem as PhoneFilesystem } from '@capacitor/filesystem'
import type { CapacitorWechatPlugin } from '@capgo/capacitor-wechat'
import { awaitWithForegroundTimeout } from './awaitWithForegroundTimeout'

// The way to the phone around the app. It is loaded by `import()` alone, which keeps it out of the app's first start.
// An async function must not answer a plugin itself: `await` would call its `then`.

/** For how long an answer may take while the user waits in this app, in milliseconds. */
const tenSeconds = 10_000

/** The calls whose answer comes when the user has done something in another app. That may take any time: who asks says how long they wait. */
const answeredByUser: unknown[] = ['sendPaymentRequest', 'openMiniProgram', 'share'] satisfies (keyof CapacitorWechatPlugin)[]

/** Makes a call to a plugin fail where no answer comes: a loading box covers the app until then. */
function withTimeLimit<Plugin extends object>(plugin: Plugin): Plugin {
  const get = (_: Plugin, name: string | symbol) => {
    const call: unknown = Reflect.get(plugin, name)
    if (typeof call !== 'function' || answeredByUser.includes(name)) return call
    return async (...args: unknown[]) => {
      const answer = Promise.resolve(call(...args)).then((value) => ({ value }))
      const inTime = await awaitWithForegroundTimeout(answer, tenSeconds)
      if (!inTime) throw new Error(`no answer to ${String(name)}`)
      return inTime.value
    }
  }
  return new Proxy(plugin, { get })
}

/** What the phone offers by itself. In a browser the app has ways of its own for it, so it asks these only where `isPhoneApp`. */
export const Clipboard = withTimeLimit(PhoneClipboard)
export const Filesystem = withTimeLimit(PhoneFilesystem)
export { App } from '@capacitor/app'
export { Directory } from '@capacitor/filesystem'
export { Share } from '@capacitor/share'
export { AndroidSettings, IOSSettings, NativeSettings } from 'capacitor-native-settings'

declare global {
  /** The panels that stand for the phone's other apps, by the names of their plugins. Only a demonstration has any. */
  var standIns: Record<string, { web: () => Promise<object> }> | undefined
}

/** Reaches another app of the phone: on a phone by its plugin, in a demonstration by a panel. In a plain browser each call fails. */
const otherApp = <T extends object>(name: string) => withTimeLimit(registerPlugin<T>(name, globalThis.standIns?.[name]))

export const WeChat = otherApp<CapacitorWechatPlugin>('CapacitorWechat')
export const AppLauncher = otherApp<AppLauncherPlugin>('AppLauncher')

// No ready plugin exists for the following apps. DEPLOY.md lists the methods that somebody has to write for them on the phone.

export interface QQPlugin {
  /** Says that the user has agreed to what QQ learns of the phone. */
  setIsPermissionGranted(options: { granted: boolean }): Promise<void>
  registerApp(options: { appId: string; universalLink: string }): Promise<void>
  /** Shares a link. `scene` 0 sends it to a chat. */
  shareWebpage(options: {
    scene: 0
    title: string
    summary?: string
    imageUri?: string
    targetUrl: string
    extInt: 0
  }): Promise<void>
  /** Calls `hear` with what QQ answers. */
  addListener(event: 'response', hear: (answer: object) => void): Promise<PluginListenerHandle>
}
export const QQ = otherApp<QQPlugin>('QQ')

/** The goods that a chat is about. */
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
  /** `data` is a list in JSON of what the service sees of the user. */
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

interface AlbumPlugin {
  /** Puts a picture, in base64, among the phone's photos. */
  save(options: { image: string; quality: number }): Promise<void>
}
export const Album = otherApp<AlbumPlugin>('Album')

export interface UpgradePlugin {
  /** Fetches a package and installs it. Returns the number of the download. */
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
  /** Continues a download that was paused. */
  upgradeWithId(options: { id: number; notificationVisibility: number; installType: number }): Promise<void>
  /** `status`: 0 paused, 1 pending, 2 downloading, 3 done, 4 failed, 5 cancelled. */
  addListener(event: 'progress', hear: (download: { percent?: number; status?: number }) => void): Promise<PluginListenerHandle>
}
/** Installs new versions of the app. Only Android allows that. */
export const Upgrade = otherApp<UpgradePlugin>('Upgrade')
