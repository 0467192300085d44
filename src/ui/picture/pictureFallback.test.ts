import { beforeEach, expect, test, vi } from 'vitest'
import { connection } from '~/stores/config/connection'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { fallbackUrl, findFallback } from './pictureFallback'

let requestedUrls: string[]
let reports: string[]
let alive: string

beforeEach(() => {
  requestedUrls = []
  reports = []
  alive = 'none'
  vi.stubGlobal('fetch', async (url: string) => {
    const failedUrl = new URLSearchParams(url.split('?')[1]).get('mt')
    if (failedUrl) reports.push(failedUrl)
  })
  vi.stubGlobal(
    'Image',
    class {
      onload?: () => void
      onerror?: () => void
      set src(url: string) {
        requestedUrls.push(url)
        queueMicrotask(() => (url.startsWith(alive) ? this.onload?.() : this.onerror?.()))
      }
    },
  )
  remoteConfig.config = {
    image_replace_host: { '': ['https://b.example', 'not an address', 'http://c.example'] },
  } as unknown as typeof remoteConfig.config
})

test('a failed picture is looked for on other hosts, and the result is remembered', async () => {
  alive = 'http://c.example'
  const picture = 'https://a.example:8443/1.png?x=1'
  const tried: number[] = []
  const found = findFallback(picture, '', (index) => tried.push(index))
  expect(findFallback(picture, '')).toBe(found)
  expect(await found).toBe('http://c.example:8443/1.png?x=1')
  expect(fallbackUrl(picture)).toBe('http://c.example:8443/1.png?x=1')
  expect(tried).toEqual([1, 2, 3])
  expect(reports).toEqual([picture, 'https://b.example:8443/1.png?x=1'])
})

test('a picture that fails on all hosts is reported once, and rests a while', async () => {
  const picture = 'https://a.example/2.png'
  expect(await findFallback(picture, '')).toBeUndefined()
  expect(requestedUrls).toHaveLength(8)
  expect(await findFallback(picture, '')).toBeUndefined()
  expect(requestedUrls).toHaveLength(8)
  expect(reports).toEqual([picture, 'https://b.example/2.png', 'http://c.example/2.png'])
})

test('a picture that failed while offline is looked for again once online', async () => {
  const picture = 'https://a.example/4.png'
  expect(await findFallback(picture, '')).toBeUndefined()
  alive = 'http://c.example'
  connection.markLost()
  connection.markReachable()
  expect(await findFallback(picture, '')).toBe('http://c.example/4.png')
})

test('a picture of a site without other hosts is only tried on its own', async () => {
  expect(await findFallback('https://a.example/3.png', '3')).toBeUndefined()
  expect(new Set(requestedUrls)).toEqual(new Set(['https://a.example/3.png']))
})
