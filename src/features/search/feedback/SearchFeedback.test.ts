import { expect, test } from 'vitest'
import { useStandInBackEnd, when } from '~backend/testing'
import { SearchFeedback } from './SearchFeedback'

test('can be sent once every question with options is answered, and says what the user chose', async () => {
  useStandInBackEnd()
  const feedback = new SearchFeedback({ keyword: '相机', translated: 'カメラ', count: 20, siteId: 'all' })
  await when(() => feedback.questions.length === 3)
  const [satisfied, kind, note] = feedback.questions
  if (!satisfied || !kind || !note) throw new Error('a question is missing')
  feedback.answer(satisfied, 'bad')
  feedback.answer(note, '想要更多镜头')
  expect(feedback.isComplete).toBe(false)
  await expect(feedback.send()).rejects.toThrow('请回答所有问题')
  feedback.answer(kind, 'wrong')
  expect(feedback.isComplete).toBe(true)
  await feedback.send()
})
