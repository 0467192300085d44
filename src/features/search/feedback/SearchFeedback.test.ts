import { expect, test } from 'vitest'
import { messageGetMessageListByUidAndType } from '~/api/account/messages'
import { searchResFeedbackCreate } from '~/api/search/feedback'
import { minute } from '~backend/catalogue/time'
import { signInAs, startMockBackEnd, waitUntil } from '~backend/testing'
import { SearchFeedback } from './SearchFeedback'

test('search feedback can be sent once every question with options is answered', async () => {
  startMockBackEnd()
  const feedback = new SearchFeedback({ keyword: '相机', translated: 'カメラ', count: 20, siteId: 'all' })
  await waitUntil(() => feedback.questions.length === 3)
  const [satisfied, kind, note] = feedback.questions
  if (!satisfied || !kind || !note) throw new Error('a question is missing')
  feedback.answer(satisfied, 'bad')
  feedback.answer(note, '想要更多镜头')
  expect(feedback.issue?.[0]).toBe(kind.title)
  await expect(feedback.send()).rejects.toThrow('请回答所有问题')
  feedback.answer(kind, 'wrong')
  expect(feedback.issue).toBeUndefined()
  await feedback.send()
})

test.each([
  ['想要这个：https://kojika-gama.test/items/1，谢谢', '/site/freebuy?link=https%3A%2F%2Fkojika-gama.test%2Fitems%2F1'],
  ['https://example.com/a 有吗', undefined],
])('feedback with "%s" brings a message with the link %s', async (value, way) => {
  const market = startMockBackEnd()
  await signInAs('13800001110')
  const answers: object = { faq: [], feedback: [{ type: 'textarea', value }] }
  await searchResFeedbackCreate(answers as Parameters<typeof searchResFeedbackCreate>[0])
  market.ahead += 3 * minute
  const messages = await messageGetMessageListByUidAndType({ type: 3, count: 20 })
  expect(messages.find(({ title }) => title.includes('想要的商品'))?.action).toEqual(way && expect.stringContaining(way))
})
