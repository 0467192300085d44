import { beforeEach, expect, test, vi } from 'vitest'
import { userGetScoreList } from '~/api/account/account'
import { orderStatus } from '~/api/orders/status'
import { postTypes } from '~/api/posts/codes'
import { postSearch } from '~/api/posts/posts'
import { commentCommentOrder, commentGetCommentList, reviewStatus } from '~/api/posts/reviews'
import { preferences } from '~/device/preferences'
import { takeToast } from '~/ui/feedback/testing'
import { pickPhotosFromCameraOrAlbum } from '~/ui/photo/openers'
import { runInMarket } from '~backend/catalogue/currentMarket'
import type { Fault, Market } from '~backend/market'
import type { Orders } from '~backend/people/orders/Orders'
import { needsDocuments, statusOf } from '~backend/people/orders/order'
import { signInMember, startMockBackEnd, waitUntil } from '~backend/testing'
import { openShareOrderPage } from '../openers'
import { OrderReviewComposer, type ReviewedOrder } from './OrderReviewComposer'

vi.mock(import('~/ui/photo/openers'))
vi.mock(import('../openers'))

let market: Market
let orders: Orders
beforeEach(async () => {
  vi.clearAllMocks()
  preferences.clear()
  market = startMockBackEnd()
  URL.createObjectURL = () => `blob:${Math.random()}`
  URL.revokeObjectURL = () => {}
  orders = await signInMember(market)
})

const photo = (name: string) => new File([name], `${name}.png`, { type: 'image/png' })
const text = '颜色比照片温润，边角一点磕碰都没有，装得下一本书和一把伞，配什么衣服都合适，背出去两次都有人问在哪里买的。'

async function compose(order: ReviewedOrder) {
  const leave = vi.fn()
  const composer = new OrderReviewComposer(order, leave)
  await waitUntil(() => Boolean(composer.draft.value || composer.draft.failure))
  await waitUntil(() => Boolean(composer.config.value || composer.config.failure))
  return { composer, draft: composer.draft.value, leave }
}

async function addPhotos(composer: OrderReviewComposer, ...names: string[]) {
  const photos = names.map(photo)
  vi.mocked(pickPhotosFromCameraOrAlbum).mockImplementationOnce(async (mayTake) => (mayTake?.(photos) ? photos : []))
  await composer.addPhotos()
}

async function changeable() {
  const found = (await commentGetCommentList(1)).find(
    ({ status, posts }) => status === reviewStatus.published && posts?.type === postTypes.plain,
  )
  return { order_sn: found?.posts?.ext_data.order_sn ?? '', post_id: found?.posts?.id }
}
const orderWithoutPost = () =>
  runInMarket(market, () => {
    const order = orders.all.find((one) => statusOf(one) === orderStatus.shipped && !needsDocuments(one))
    if (!order) throw new Error('a member has an order on its way')
    orders.receive(order)
    return { order_sn: order.sn }
  })
const ownPost = async ({ order_sn }: ReviewedOrder) =>
  (await commentGetCommentList(1)).find(({ posts }) => posts?.ext_data.order_sn === order_sn)
test('an improved post is reviewed again, rewarded once, and found by others', async () => {
  const order = await changeable()
  const { composer, draft, leave } = await compose(order)
  expect(draft?.photos).toHaveLength(2)
  draft?.change({ title: '四十岁的包', content: `${text} #中古包`, orderScore: 5 })
  await addPhotos(composer, 'a', 'b')
  await Promise.all([composer.publish(), composer.publish()])
  expect(leave).toHaveBeenCalledOnce()
  expect(await ownPost(order)).toMatchObject({ status: 0, posts: { title: '四十岁的包' } })
  const found = async () => (await postSearch({ search: '四十岁的包', filter: {}, page: 1 })).list
  expect(await found()).toEqual([])

  market.ahead = 3 * 60_000
  expect(await ownPost(order)).toMatchObject({ status: 1, reason_desc: '已获得50积分', posts: { type: 2 } })
  expect((await found()).map(({ images, ext_data }) => [images.length, ext_data.topics])).toEqual([[4, ['#中古包']]])
  const [latest, earlier] = await userGetScoreList({ page: 1, count: 20 })
  expect([latest?.src_desc, latest?.score, earlier?.src_desc === '晒单奖励']).toEqual(['晒单奖励', 50, false])
  const { composer: again } = await compose(order)
  expect(again.config.failure).toBe('该订单不能晒单')
})

test('a saved draft keeps its text, ratings and photos', async () => {
  const { order_sn } = orderWithoutPost()
  const { composer, draft } = await compose({ order_sn })
  draft?.change({ content: '还没写完 #中古包', orderScore: 4, expressScore: 3 })
  await addPhotos(composer, 'a', 'b')
  draft?.change({ photos: draft.photos.toReversed() })
  expect(draft?.hasUnsaved).toBe(true)
  await composer.saveDraft()
  expect([takeToast(), draft?.hasUnsaved]).toEqual(['保存成功~', false])

  const { draft: found } = await compose({ order_sn })
  expect(found).toMatchObject({ title: '', content: '还没写完 #中古包', orderScore: 4, expressScore: 3 })
  expect(found?.photos.map(({ key }) => key)).toEqual(draft?.photos.map(({ key }) => key))
  expect(found?.photos.every(({ url }) => url.startsWith('blob:'))).toBe(true)
})

test('if the phone is full, saving a draft shows an error', async () => {
  const { composer, draft } = await compose(orderWithoutPost())
  draft?.change({ content: '还没写完' })
  const { setItem } = localStorage
  localStorage.setItem = () => {
    throw new DOMException('full', 'QuotaExceededError')
  }
  await composer.saveDraft()
  localStorage.setItem = setItem
  expect([takeToast(), draft?.hasUnsaved]).toEqual(['保存失败，手机空间可能不足', true])
})

test('a post can be begun and its draft reopened offline', async () => {
  const order = orderWithoutPost()
  market.faults = [{ path: '/Comment/getCommentList', kind: 'drop' }]
  const { composer, draft } = await compose(order)
  draft?.change({ content: '还没写完' })
  await composer.saveDraft()
  expect((await compose(order)).draft?.content).toBe('还没写完')
})

test("a post begun offline doesn't replace the published one, but can change it later", async () => {
  const { order_sn, post_id } = await changeable()
  const postBefore = await ownPost({ order_sn })
  market.faults = [{ path: '/Comment/getCommentList', kind: 'refuse', times: 1 }]
  const { composer, draft, leave } = await compose({ order_sn })
  draft?.change({ content: text, orderScore: 5 })
  await addPhotos(composer, 'a')
  await composer.publish()
  expect([takeToast(), draft?.content]).toEqual(['该订单已有晒单，请在“我的晒单”中修改', text])
  expect(leave).not.toHaveBeenCalled()
  expect(await ownPost({ order_sn })).toEqual(postBefore)

  await composer.saveDraft()
  const later = await compose({ order_sn, post_id })
  expect(later.draft?.content).toBe(text)
  await later.composer.publish()
  expect((await ownPost({ order_sn }))?.posts).toMatchObject({ id: post_id, content: text })
  expect((await compose({ order_sn })).draft?.hasUnsaved).toBe(false)
})

test('a second post about an order changes the published one instead', async () => {
  const { order_sn, post_id } = await changeable()
  const postBefore = await ownPost({ order_sn })
  const { composer, draft } = await compose({ order_sn })
  expect([draft?.title, draft?.photos.length]).toEqual([postBefore?.posts?.title, postBefore?.posts?.images.length])
  draft?.change({ title: '四十岁的包', content: '很好' })
  await composer.publish()
  expect((await ownPost({ order_sn }))?.posts).toMatchObject({ id: post_id, title: '四十岁的包' })

  market.ahead = 3 * 60_000
  const second = { order_sn, order_score: '5.0', title: '', content: '又写一篇', pids: [], topics: [], keywords: [] }
  await expect(commentCommentOrder({ ...second, images: [] })).rejects.toThrow('该订单已有晒单')
  expect((await ownPost({ order_sn }))?.posts?.title).toBe('四十岁的包')
})

test('a saved change keeps its goods, even if the order failed to load', async () => {
  const order = await changeable()
  market.faults = [{ path: '/Comment/getOrderCommentConfig', kind: 'refuse', times: 1 }]
  const { composer, draft } = await compose(order)
  draft?.change({ pids: draft.pids?.slice(0, 1) })
  await composer.saveDraft()
  const { composer: later, draft: found } = await compose(order)
  const goods = later.config.value?.order_goods_list ?? []
  expect([goods.length, found?.chosenGoodsIds(goods).length]).toEqual([2, 1])
})

test('after a failed upload no photo is added, and more than 20 are refused', async () => {
  const { composer, draft } = await compose(orderWithoutPost())
  market.faults = [{ path: '/Upload/upload', kind: 'refuse', times: 1 }]
  await addPhotos(composer, 'a', 'b', 'c')
  expect(draft?.photos).toEqual([])
  await addPhotos(composer, ...Array.from({ length: 19 }, (_, index) => `${index}`))
  await addPhotos(composer, 'a', 'b')
  expect([draft?.photos.length, takeToast()]).toEqual([19, '最多上传20张图片'])
})

test("a post that failed to load can't be overwritten", async () => {
  const order = await changeable()
  market.faults = [{ path: '/Post/getPostsDetail', kind: 'drop', times: 1 }]
  const { composer } = await compose(order)
  expect(composer.draft.failure).not.toBe('')
  await composer.publish()
  expect(await ownPost(order)).toMatchObject({ status: 1 })
  await composer.draft.refresh()
  expect(composer.draft.value?.title).toBe((await ownPost(order))?.posts?.title)
})

test.each<[Fault['kind'], times: number, looks: boolean]>([
  ['drop', 2, true],
  ['refuse', 1, false],
])('if publishing ends in "%s", the text stays; 我的晒单 opens only after "drop"', async (kind, times, looks) => {
  const order = await changeable()
  const { composer, draft, leave } = await compose(order)
  await composer.saveDraft()
  draft?.change({ content: text })
  market.faults = [{ path: '/Comment/commentOrder', kind, times }]
  await composer.publish()
  expect(leave).not.toHaveBeenCalled()
  expect(draft?.content).toBe(text)
  if (looks) expect((await compose(order)).draft?.content).toBe(text)
  expect(vi.mocked(openShareOrderPage).mock.calls).toEqual(looks ? [[{ tab: 'inner' }]] : [])
  await composer.publish()
  expect(leave).toHaveBeenCalledOnce()
})

test('publishing an incomplete post says what is missing, one thing at a time', async () => {
  const { composer, draft } = await compose(orderWithoutPost())
  const toasts: unknown[] = []
  const steps = [
    () => draft?.change({ orderScore: 5 }),
    () => draft?.change({ content: '很好' }),
    () => addPhotos(composer, 'a'),
    () => draft?.change({ goodsList: undefined }),
  ]
  draft?.change({ goodsList: [] })
  for (const step of steps) {
    await composer.publish()
    toasts.push(takeToast())
    await step()
  }
  await composer.publish()
  expect([...toasts, takeToast()]).toEqual([
    '请先为订单评分',
    '请填写晒单内容',
    '请至少上传1张图片',
    '请至少选择一个商品',
    '提交成功',
  ])
})
