import { reaction } from 'mobx'
import { buildMobileWebHostUrl, isServiceHost } from '~/api/client/hosts'
import { openOutside } from '~/api/client/openOutside'
import { parseUrl } from '~/api/client/parseUrl'
import { foreground } from '~/device/foreground'
import { makeState } from '~/device/makeState'
import { hasOtherApps } from '~/device/phone'
import { writeUserLog } from '~/device/userLog'
import { remoteConfig } from './remoteConfig'

/** Only the service's own URLs may offer a new version of the app. */
function isOwnUrl(text: string) {
  const url = parseUrl(text)
  return url?.protocol === 'https:' && isServiceHost(url.hostname)
}

/** A download's final states: done, failed and cancelled. */
const ended = [3, 4, 5]

/**
 * Has the phone download a package and install it, with a pause while the user is away. Resolves once the download has ended, and
 * fails if it can't start.
 */
async function install(url: string, onProgress: (percent: number) => void) {
  const { Upgrade } = await import('~/device/plugins')
  let end = () => {}
  const isOver = new Promise<void>((resolve) => {
    end = resolve
  })
  const listener = await Upgrade.addListener('progress', ({ percent = 0, status = 0 }) => {
    onProgress(percent)
    if (ended.includes(status)) end()
  })
  try {
    const { id } = await Upgrade.upgrade({
      url,
      fileName: '澄岫市集',
      notificationVisibility: 2,
      notificationStyle: 3,
      installType: 0,
      useDownloadManager: false,
      upgradeFlavor: 0,
    })
    console.debug(`[Upgrade] ${url} taskId = ${id}`)
    const rest = reaction(
      () => foreground.isActive,
      (isActive) => (isActive ? Upgrade.upgradeWithId({ id, notificationVisibility: 0, installType: 0 }) : Upgrade.pause({ id })),
    )
    await isOver
    rest()
  } finally {
    listener.remove()
  }
}

class AppUpgrade {
  /** In percent. 0 if no download is running. */
  progress = 0
  private isInstalling = false

  constructor() {
    makeState(this)
  }

  get isAvailable() {
    return remoteConfig.config?.app_upgrade?.upgrade
  }

  async openUpgradeDownload() {
    if (this.isInstalling) return
    const { android_apk_url = '', android_download_url = '' } = remoteConfig.config?.app_upgrade ?? {}
    const page = isOwnUrl(android_download_url) ? android_download_url : `${buildMobileWebHostUrl()}/`
    const openPage = () => void openOutside(page, { orHere: true })
    // A plain browser can't install anything, and opens windows only right after a tap.
    if (!isOwnUrl(android_apk_url) || !hasOtherApps()) return openPage()
    this.isInstalling = true
    try {
      await install(android_apk_url, this.setProgress)
    } catch (error) {
      writeUserLog('[Upgrade]', error)
      openPage()
    }
    console.debug('[Upgrade] finally')
    this.isInstalling = false
    this.progress = 0
  }

  private setProgress(percent: number) {
    this.progress = percent
  }
}

export const appUpgrade = new AppUpgrade()
