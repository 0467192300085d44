import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { delay } from '~/device/clock'
import { preferences, SharedPreferenceKey } from '~/device/preferences'
import { Layer, type LayerKind, layers } from '~/navigation/layers'
import { offerGuides, shownGuides } from './useGuides'

/** Longer than a guide waits at a target in view. */
const aWhile = () => delay(800)
const stops: (() => void)[] = []
const offer = (...args: Parameters<typeof offerGuides>) => stops.push(offerGuides(...args))
const openGuides = () => layers.stack.filter(({ kind }) => kind === 'dialog')
const guideOpens = () => vi.waitFor(() => expect(openGuides()).toHaveLength(1), 2000)
const closeGuide = () => openGuides().forEach((guide) => void layers.remove(guide))

const setNewUser = (isNew: boolean) => preferences.write(SharedPreferenceKey.isNewUserWhenFirstLaunch, isNew)

/** A target 100 pixels high, in a page that the user can scroll. */
function target(top = 300) {
  const scroller = { scrollTop: 0 }
  const current = {
    getClientRects: () => [{}],
    closest: (selector: string) => (selector === '.scroller' ? scroller : null),
    getBoundingClientRect: () => ({ top: top - scroller.scrollTop, bottom: top + 100 - scroller.scrollTop, height: 100 }),
  }
  return { current: current as unknown as Element, scroller }
}

function open(kind: LayerKind, ...targets: { current: Element }[]) {
  const layer = new Layer(kind, () => {})
  layer.frame = { contains: (element) => targets.some(({ current }) => current === element) } as HTMLElement
  layers.push(layer)
  layer.markOpen()
  return layer
}

beforeEach(() => {
  vi.stubGlobal('innerHeight', 844)
  setNewUser(true)
  shownGuides.clear()
})
afterEach(() => {
  for (const stop of stops.splice(0)) stop()
  for (const layer of [...layers.stack]) layers.remove(layer)
})

test('a page shows one guide in each visit', async () => {
  const place = target()
  const visit = () => {
    layers.stack.clear()
    open('page', place)
    offer([
      ['mineOrderTip', place],
      ['mineFreebuyTip', place],
    ])
  }
  visit()
  await guideOpens()
  expect(shownGuides.value ?? {}).toEqual({})
  closeGuide()
  await vi.waitFor(() => expect(shownGuides.value).toEqual({ mine_order_tip: true }))
  // The page returns after another one has covered it.
  offer([['mineFreebuyTip', place]])
  await aWhile()
  expect(openGuides()).toEqual([])
  offer([['expressInsurceTip', place]], { isAnswer: true })
  await guideOpens()
  closeGuide()
  visit()
  await guideOpens()
  closeGuide()
  await vi.waitFor(() => expect(shownGuides.value).toMatchObject({ mine_order_tip: true, mine_freebuy_tip: true }))
})

test.each([
  ['a target below the screen', 850, {}],
  ['a visible target, if the guide comes after scrolling', 300, { afterScroll: true }],
])('a guide waits until the user has scrolled to %s', async (_, top, moment) => {
  const place = target(top)
  open('page', place)
  offer([['goodsDetailShippingFee', place]], moment)
  await aWhile()
  expect(openGuides()).toEqual([])
  place.scroller.scrollTop = 200
  await guideOpens()
})

test('no guide appears while the page moves', async () => {
  const place = target()
  open('page', place)
  offer([['mineOrderTip', place]])
  const moving = setInterval(() => place.scroller.scrollTop++, 50)
  await aWhile()
  expect(openGuides()).toEqual([])
  clearInterval(moving)
  await guideOpens()
})

test.each([
  ['existing users get no guide', 0],
  ['users who turn out to have paid before get no guide, even if one is waiting', 100],
])('%s', async (_, after) => {
  const place = target()
  open('page', place)
  if (!after) setNewUser(false)
  offer([['mineOrderTip', place]])
  await delay(after)
  setNewUser(false)
  await aWhile()
  expect(openGuides()).toEqual([])
})

test.each<LayerKind>(['page', 'sheet'])('a guide waits until nothing covers the %s with its target', async (kind) => {
  const place = target()
  open('page')
  open(kind, place)
  const later = open('page')
  offer([['mineOrderTip', place]])
  await aWhile()
  expect(layers.top).toBe(later)
  layers.remove(later)
  await guideOpens()
})
