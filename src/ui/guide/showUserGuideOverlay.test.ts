import { beforeEach, expect, test, vi } from 'vitest'
import { layers } from '~/navigation/layers'
import { userStore } from '~/stores/user/user'
import { shownGuides, showUserGuideOverlay } from './showUserGuideOverlay'

const target = (isDrawn = true) => ({
  current: { getClientRects: () => (isDrawn ? [{}] : []), closest: () => null, parentElement: null } as unknown as Element,
})
const shown = () => shownGuides.value ?? {}
const isOpen = () => vi.waitFor(() => expect(layers.stack).toHaveLength(1))
const closeGuide = () => layers.stack[0] && layers.remove(layers.stack[0])

beforeEach(() => {
  userStore.isNewUser = true
  shownGuides.forget()
})

test('guides wait for each other, and each shows once', async () => {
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

test('a guide that is not due is not taken for shown, and holds up no other', async () => {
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

  const forAll = showUserGuideOverlay('searchByPicture', [target()], { isForAll: true })
  await isOpen()
  closeGuide()
  await forAll
})
