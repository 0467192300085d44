import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { parseRemoteAppConfig } from '~/api/content/config'
import { remoteConfig } from './remoteConfig'
import { appUpgrade } from './upgrade'

const opened: string[] = []

beforeEach(() => {
  vi.useFakeTimers()
  opened.length = 0
  vi.stubGlobal('standIns', undefined)
  vi.stubGlobal('window', { open: (address: string) => ({ place: opened.push(address) }) })
})
afterEach(() => void vi.useRealTimers())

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
])('a new version offered at %j is fetched from %s', (android_download_url, address) => {
  configure({ android_download_url })
  appUpgrade.openUpgradeDownload()
  expect(opened).toEqual([address])
})

test('the package is counted in once, then its page opens and the count is gone', () => {
  configure({ android_apk_url: 'https://dl.mall.test/app.apk', android_download_url: 'https://m.mall.test/app' })
  appUpgrade.openUpgradeDownload()
  appUpgrade.openUpgradeDownload()
  vi.advanceTimersByTime(1500)
  expect(appUpgrade.progress).toBeGreaterThan(30)
  expect(opened).toEqual([])
  vi.advanceTimersByTime(5000)
  expect([appUpgrade.progress, opened]).toEqual([0, [ownPage]])
})
