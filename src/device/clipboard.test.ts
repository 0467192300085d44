import { beforeEach, expect, test, vi } from 'vitest'

let copied = ''
beforeEach(() => {
  vi.stubGlobal('document', { hasFocus: () => true, addEventListener: () => {} })
  vi.stubGlobal('navigator', {
    permissions: { query: async () => ({ state: 'granted' }) },
    clipboard: {
      readText: async () => copied,
      writeText: async (text: string) => {
        copied = text
      },
    },
  })
})

test('text copied by the app itself is not offered, even after a restart', async () => {
  const storage = new Map<string, string>()
  vi.stubGlobal('localStorage', {
    getItem: (key: string) => storage.get(key) ?? null,
    setItem: (key: string, text: string) => void storage.set(key, text),
  })
  const start = async () => {
    vi.resetModules()
    return import('./clipboard')
  }
  await (await start()).writeClipboardText('https://m.mall-web.test/goods/1.html')
  const { readForeignClipboardText } = await start()
  expect(await readForeignClipboardText()).toBe('')
  copied = 'https://m.mall-web.test/goods/2.html'
  expect(await readForeignClipboardText()).toBe(copied)
})
