import { expect, test, vi } from 'vitest'
import { pageUnload } from '~/device/pageUnload'
import { openOutside } from './openOutside'

const link = 'https://pay.example/1'

test.each<[what: string, opens: boolean, orHere: boolean, isOpen: boolean, assigned: string[]]>([
  ['a link opens in a new window', true, true, true, []],
  ['with `orHere`, a link opens in this window if a new one is refused', false, true, true, [link]],
  ['without `orHere`, a link opens nowhere if a new window is refused', false, false, false, []],
])('%s', async (_, opens, orHere, isOpen, assigned) => {
  const opened = { opener: 'this window' }
  const assign = vi.fn()
  vi.stubGlobal('simulatedApps', undefined)
  vi.stubGlobal('window', { open: () => (opens ? opened : null) })
  vi.stubGlobal('location', { href: 'https://www.example.com/', assign })
  expect(await openOutside(link, { orHere })).toBe(isOpen)
  expect(assign.mock.calls.flat()).toEqual(assigned)
  expect(opened.opener).toBe(opens ? null : 'this window')
  pageUnload.isUnderWay = false
})

test('in a demonstration, a link opens in a panel, not in a new window', async () => {
  const openWindow = vi.fn()
  vi.stubGlobal('window', { open: openWindow })
  const openUrl = vi.fn(async () => ({ completed: true }))
  vi.doMock('~/device/plugins', () => ({ AppLauncher: { openUrl } }))
  expect(await openOutside(link)).toBe(true)
  expect([openUrl.mock.calls, openWindow.mock.calls]).toEqual([[[{ url: link }]], []])
})
