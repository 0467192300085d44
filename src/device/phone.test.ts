import { expect, test, vi } from 'vitest'

test.each([
  ['Mozilla/5.0 (Linux; Android 14; Pixel 8) AppleWebKit/537.36', 'Android 14', 'Android'],
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 17_5 like Mac OS X) AppleWebKit/605.1.15', 'iPhone OS 17_5', 'iPhone OS'],
  ['Mozilla/5.0 (X11; Linux x86_64) AppleWebKit/537.36', 'Linux', 'Linux'],
  ['', 'web', 'web'],
])('%s is a phone with %s', async (userAgent, os, osName) => {
  vi.resetModules()
  vi.stubGlobal('navigator', { userAgent })
  const { phone } = await import('./phone')
  expect(phone).toMatchObject({ os, osName })
})
