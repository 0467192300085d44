import { reaction } from 'mobx'
import { buildMobileWebHostUrl, isServiceHost } from '~/api/client/hosts'
import { openOutside } from '~/api/client/openOutside'
import { foreground } from '~/device/foreground'
import { makeState } from '~/device/makeState'
import { hasOtherApps } from '~/device/phone'
import { writeUserLog } from '~/device/userLog'
import { remoteConfig } from './remoteConfig'

/** Whether an address is the service's own: only that may offer a new version of the app. */
function isOwnAddress(address: string) {
  if (!URL.canParse(address)) return false
  const { protocol, hostname } = new URL(address)
  return protocol === 'https:' && isServiceHost(hostname)
}

/** How the phone says that a download has ended: done, failed or cancelled. */
const ended = [3, 4, 5]

/**
 * Has the phone fetch a package and install it. The download rests while the user is away. Answers once it has ended, and fails where it
 * can't begin.
 */
async function install(url: string, tell: (percent: number) => void) {
  const { Upgrade } = await import('~/device/plugins')
  let end = () => {}
  const isOver = new Promise<void>((resolve) => {
    end = resolve
  })
  const news = await Upgrade.addListener('progress', ({ percent = 0, status = 0 }) => {
    tell(percent)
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
    news.remove()
  }
}

/** Brings the user to the new version of the app. */
class AppUpgrade {
  /** How many percent of the new version are downloaded; 0 while no download runs. */
  progress = 0
  private isInstalling = false

  constructor() {
    makeState(this)
  }

  get isAvailable() {
    return remoteConfig.config?.app_upgrade?.upgrade
  }

  /** Installs the new version, once at a time. Where nothing can be installed, the page opens that offers it. */
  async openUpgradeDownload() {
    if (this.isInstalling) return
    const { android_apk_url = '', android_download_url = '' } = remoteConfig.config?.app_upgrade ?? {}
    const page = isOwnAddress(android_download_url) ? android_download_url : `${buildMobileWebHostUrl()}/`
    const openPage = () => void openOutside(page, { orHere: true })
    // A plain browser installs nothing, and opens windows only right after a tap.
    if (!isOwnAddress(android_apk_url) || !hasOtherApps()) return openPage()
    this.isInstalling = true
    try {
      await install(android_apk_url, this.tell)
    } catch (error) {
      writeUserLog('[Upgrade]', error)
      openPage()
    }
    this.isInstalling = false
    this.progress = 0
  }

  private tell(percent: number) {
    this.progress = percent
  }
}

export const appUpgrade = new AppUpgrade()
