import { beforeEach, expect, test, vi } from 'vitest'
import { messageGetMessageListByUidAndType } from '~/api/account/messages'
import { postTypes } from '~/api/posts/codes'
import { offsiteStatus, shareOrderGetList } from '~/api/posts/offsitePosts'
import { commentGetCommentList, reviewStatus } from '~/api/posts/reviews'
import { takeToast } from '~/ui/feedback/testing'
import { showChoiceSheet } from '~/ui/input/pickers/openers'
import { pickPhotoFromCameraOrAlbum } from '~/ui/photo/openers'
import type { Market } from '~backend/market'
import { signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { openSubmittedShareOrdersPage } from '../openers'
import { OffsiteShareSubmission } from './OffsiteShareSubmission'

vi.mock(import('~/ui/photo/openers'))
vi.mock(import('~/ui/input/pickers/openers'))
vi.mock(import('../openers'))

let market: Market
let leave: ReturnType<typeof vi.fn<() => void>>
let submission: OffsiteShareSubmission

beforeEach(async () => {
  vi.clearAllMocks()
  market = startMockBackEnd()
  await signInAs('13800001111')
  leave = vi.fn()
  submission = new OffsiteShareSubmission({}, leave)
  await waitUntil(() => Boolean(submission.config.value))
})

/** The number of an order that the user has written a post about. */
const order = async () =>
  (await commentGetCommentList(1)).find(
    ({ posts, status }) => status === reviewStatus.published && posts?.type === postTypes.plain,
  )?.posts?.ext_data.order_sn ?? ''

async function choose(platform: number) {
  vi.mocked(showChoiceSheet).mockResolvedValueOnce(platform)
  await submission.choosePlatform()
}

async function pick(size = 1) {
  vi.mocked(pickPhotoFromCameraOrAlbum).mockResolvedValueOnce(new File(['x'.repeat(size)], 'a.png', { type: 'image/png' }))
  await submission.pickPicture()
}

const link = 'https://tieba.baidu.com/p/8412093317'
const postsInReview = async () => (await shareOrderGetList(1)).filter(({ status }) => status === offsiteStatus.inReview)

test('registering an offsite post says what is missing, and sends it once', async () => {
  const order_sn = await order()
  const toasts: unknown[] = []
  const steps = [
    () => submission.change({ order_sn }),
    () => submission.change({ link }),
    () => choose(3),
    () => submission.change({ title: '中古包吧' }),
    () => pick(4_900_001),
    () => pick(),
  ]
  for (const step of steps) {
    await submission.submit()
    toasts.push(takeToast())
    await step()
  }
  expect(toasts).toEqual(['请输入订单号', '请填写晒单链接', '请选择晒单平台', '请输入贴吧名称', '请上传图片', '请上传图片'])
  await Promise.all([submission.submit(), submission.submit()])
  expect([leave.mock.calls.length, vi.mocked(openSubmittedShareOrdersPage).mock.calls.length]).toEqual([1, 1])
  expect(await postsInReview()).toMatchObject([{ order_sn, status_desc: '审核中' }])

  market.ahead = 3 * 60_000
  expect((await shareOrderGetList(1))[0]).toMatchObject({ order_sn, status: 2 })
})

test('after a lost response, an offsite post stays in the form and counts once', async () => {
  submission.change({ order_sn: await order(), link })
  await choose(3)
  submission.change({ title: '中古包吧' })
  await pick()
  market.faults = [{ path: '/ShareOrder/commitShareOrder', kind: 'drop', times: 2 }]
  await submission.submit()
  expect([leave.mock.calls.length, vi.mocked(openSubmittedShareOrdersPage).mock.calls.length]).toEqual([0, 1])
  await submission.submit()
  await submission.submit()
  expect(await postsInReview()).toHaveLength(1)
})

test('only the corrected link of an offsite post is checked', async () => {
  submission.change({ order_sn: await order(), link: 'https://example.com/8412093317', title: '中古包吧' })
  await choose(3)
  await pick()
  await submission.submit()
  market.ahead = 60_000
  submission.change({ link })
  await submission.submit()
  market.ahead = 2.5 * 60_000
  expect(await postsInReview()).toHaveLength(1)
  market.ahead = 4 * 60_000
  const messages = await messageGetMessageListByUidAndType({ type: 3, count: 20 })
  expect(messages.filter(({ title }) => title.startsWith('站外晒单')).map(({ title }) => title)).toEqual(['站外晒单已通过'])
})
