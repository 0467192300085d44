import { beforeEach, describe, expect, test, vi } from 'vitest'
import { parseRemoteAppConfig } from '~/api/content/config'
import { foreground } from '~/device/foreground'
import { upgrade } from '~backend/otherApps/upgrade'
import { remoteConfig } from './remoteConfig'
import { appUpgrade } from './upgrade'

const opened: string[] = []

beforeEach(() => {
  opened.length = 0
  vi.stubGlobal('simulatedApps', undefined)
  vi.stubGlobal('window', { open: (url: string) => ({ place: opened.push(url) }) })
})

function configure(app_upgrade: object) {
  remoteConfig.config = parseRemoteAppConfig({ index_bottom: {}, app_upgrade })
}

const ownPage = '/host/m.mall.test/app'
const site = '/host/m.mall-web.test/'

test.each([
  ['https://m.mall.test/app', ownPage],
  ['http://m.mall.test/app', site],
  ['https://mall.test.evil.example/app', site],
  ['https://evilmall.test/app', site],
  ['javascript:alert(1)', site],
  ['', site],
])('a new version offered at %j is downloaded from %s', (android_download_url, url) => {
  configure({ android_download_url })
  appUpgrade.openUpgradeDownload()
  expect(opened).toEqual([url])
})

describe('a phone', () => {
  const url = 'https://dl.mall.test/app.apk'
  let onProgress: (download: { percent?: number; status?: number }) => void

  beforeEach(() => {
    vi.unstubAllGlobals()
    vi.stubGlobal('window', { open: (url: string) => ({ place: opened.push(url) }) })
    configure({ android_apk_url: url, android_download_url: 'https://m.mall.test/app' })
    vi.spyOn(upgrade, 'addListener').mockImplementation(async (_, listener) => {
      onProgress = listener
      return { remove: async () => {} }
    })
  })

  test('installs one package at a time, and pauses while the user is away', async () => {
    const start = vi.spyOn(upgrade, 'upgrade').mockResolvedValue({ id: 7 })
    const pause = vi.spyOn(upgrade, 'pause')
    const goOn = vi.spyOn(upgrade, 'upgradeWithId')
    const installed = appUpgrade.openUpgradeDownload()
    await appUpgrade.openUpgradeDownload()
    await vi.waitFor(() => expect(start).toHaveBeenCalledOnce())
    expect(start).toHaveBeenCalledWith({
      url,
      fileName: '澄岫市集',
      notificationVisibility: 2,
      notificationStyle: 3,
      installType: 0,
      useDownloadManager: false,
      upgradeFlavor: 0,
    })
    onProgress({ percent: 40, status: 2 })
    expect(appUpgrade.progress).toBe(40)
    const comeBack = foreground.leave()
    await vi.waitFor(() => expect(pause).toHaveBeenCalledWith({ id: 7 }))
    expect(goOn).not.toHaveBeenCalled()
    comeBack()
    await vi.waitFor(() => expect(goOn).toHaveBeenCalledWith({ id: 7, notificationVisibility: 0, installType: 0 }))
    onProgress({ percent: 100, status: 3 })
    await installed
    expect([appUpgrade.progress, opened]).toEqual([0, []])
    void appUpgrade.openUpgradeDownload()
    await vi.waitFor(() => expect(start).toHaveBeenCalledTimes(2))
    onProgress({ status: 5 })
  })

  test('opens the page of the new version if it cannot install a package', async () => {
    vi.spyOn(upgrade, 'upgrade').mockRejectedValue(new Error('not implemented on android'))
    await appUpgrade.openUpgradeDownload()
    await vi.waitFor(() => expect(opened).toEqual([ownPage]))
  })
})
