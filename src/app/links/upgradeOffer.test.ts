import { beforeEach, expect, test, vi } from 'vitest'
import { delay } from '~/device/clock'
import { Layer, layers } from '~/navigation/layers'
import { tabs } from '~/navigation/tabs'
import { applyRemoteConfig } from '~/stores/config/configFetch'
import { followLink } from './followLink'

vi.mock('~/features/upgrade/UpgradeDialog', () => ({ default: () => null }))
vi.mock('~/features/cards/page/CardPageScreen', async () => {
  // The page loads more slowly than the dialog, as in the real app.
  await delay(200)
  return { default: () => null }
})

beforeEach(() => {
  vi.spyOn(console, 'debug').mockReturnValue()
  applyRemoteConfig({ index_bottom: { site_list: [] }, app_upgrade: { upgrade: 1 } })
  layers.push(new Layer('page', () => {}))
})

test.each([
  ['cart?upgrade=1', 'cart', ['page', 'dialog']],
  ['card?page_id=1&upgrade=1', 'home', ['page', 'page', 'dialog']],
  ['cart?upgrade=2', 'home', ['page', 'dialog']],
])('%s offers the newer version above the page that it opens', async (link, tab, kinds) => {
  tabs.current = 'home'
  await followLink(`vo://mall/${link}`)
  await vi.waitFor(() => expect(layers.stack.map(({ kind }) => kind)).toEqual(kinds))
  expect(tabs.current).toBe(tab)
  for (const layer of [...layers.stack].reverse()) {
    layer.close()
    layers.remove(layer)
  }
})
