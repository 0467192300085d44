import { beforeEach, expect, test, vi } from 'vitest'
import { Layer, type LayerKind, layers } from '~/navigation/layers'
import { userStore } from '~/stores/user/user'
import { knowsPictureSearch, shownGuides, showUserGuideOverlay } from './showUserGuideOverlay'

const target = (isDrawn = true) => ({
  current: { getClientRects: () => (isDrawn ? [{}] : []), closest: () => null, parentElement: null } as unknown as Element,
})
const shown = () => shownGuides.value ?? {}
const isOpen = () => vi.waitFor(() => expect(layers.stack).toHaveLength(1))
const closeGuide = () => layers.stack[0] && layers.remove(layers.stack[0])

beforeEach(() => {
  userStore.isNewUser = true
  shownGuides.clear()
})

test('guides appear one after another, and each only once', async () => {
  const first = showUserGuideOverlay('goodsDetailCheaper', [target()])
  const second = showUserGuideOverlay('mineOrderTip', [target()])
  await isOpen()
  expect(shown()).toEqual({})
  closeGuide()
  await first
  expect(shown()).toEqual({ 'goods-detail_cheaper': true })
  await isOpen()
  closeGuide()
  await second
  await showUserGuideOverlay('mineOrderTip', [target()])
  expect(shown()).toEqual({ 'goods-detail_cheaper': true, mine_order_tip: true })
})

test("a guide that isn't due is neither shown nor remembered as shown", async () => {
  await showUserGuideOverlay('mineOrderTip', [target(false), { current: null }])
  await showUserGuideOverlay('mineOrderTip', [
    {
      current: {
        getClientRects: () => {
          throw new Error('gone')
        },
      } as unknown as Element,
    },
  ])
  userStore.isNewUser = false
  await showUserGuideOverlay('mineOrderTip', [target()])
  expect(layers.stack).toHaveLength(0)
  expect(shown()).toEqual({})
})

test('the guide to the picture search also appears for existing users, once', async () => {
  userStore.isNewUser = false
  const show = () => showUserGuideOverlay('searchByPicture', [target()], { isForAll: true })
  const first = show()
  await isOpen()
  closeGuide()
  await first
  await show()
  expect([knowsPictureSearch.value, shown()]).toEqual([true, {}])
})

test.each<LayerKind>(['page', 'sheet'])('a guide waits until nothing covers the %s with its target', async (kind) => {
  const open = (kind: LayerKind) => {
    const layer = new Layer(kind, () => {})
    layers.push(layer)
    layer.markOpen()
    return layer
  }
  open('page')
  const own = open(kind)
  const place = target()
  own.frame = { contains: (element) => element === place.current } as HTMLElement
  const later = open('page')
  const shown = showUserGuideOverlay('mineOrderTip', [place])
  await new Promise((resolve) => setTimeout(resolve, 50))
  expect(layers.top).toBe(later)
  layers.remove(later)
  await vi.waitFor(() => expect(layers.stack).toHaveLength(3))
  for (const layer of [...layers.stack].reverse()) layers.remove(layer)
  await shown
})
