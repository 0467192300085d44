import { buildMobileWebHostUrl, isServiceHost } from '~/api/road/hosts'
import { openOutside } from '~/api/road/openOutside'
import { foreground } from '~/device/foreground'
import { makeState } from '~/device/makeState'
import { remoteConfig } from './remoteConfig'

/** Whether an address is the service's own: only that may offer a new version of the app. */
function isOwnAddress(address: string) {
  if (!URL.canParse(address)) return false
  const { protocol, hostname } = new URL(address)
  return protocol === 'https:' && isServiceHost(hostname)
}

/** Brings the user to the new version of the app. */
class AppUpgrade {
  /** How much of it is fetched, in percent; 0 while none is. */
  progress = 0

  constructor() {
    makeState(this)
  }

  get isAvailable() {
    return (remoteConfig.config?.app_upgrade?.upgrade ?? 0) >= 1
  }

  /**
   * Counts the package in, then opens the page that offers it: a browser may neither keep nor install one.
   * It rests while the app is out of view, and a second call changes nothing.
   */
  openUpgradeDownload() {
    if (this.progress) return
    const { android_apk_url = '', android_download_url = '' } = remoteConfig.config?.app_upgrade ?? {}
    const page = isOwnAddress(android_download_url) ? android_download_url : `${buildMobileWebHostUrl()}/`
    if (!isOwnAddress(android_apk_url)) return void openOutside(page, { orHere: true })
    console.debug(`[Upgrade] ${android_apk_url}`)
    this.progress = 1
    const counting = setInterval(() => {
      if (foreground.isActive) this.progress += 3
      if (this.progress < 100) return
      clearInterval(counting)
      this.progress = 0
      void openOutside(page, { orHere: true })
    }, 90)
  }
}

export const appUpgrade = new AppUpgrade()
