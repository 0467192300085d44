import { beforeEach, expect, test, vi } from 'vitest'
import { SilentError } from '~/api/road/request'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { feedback } from '~/ui/feedback/feedback'
import { sendPhotos } from './sendPhoto'

vi.mock('~/ui/feedback/confirm')
beforeEach(() => {
  feedback.toast = undefined
})

const photos = ['a', 'b', 'c'].map((name) => new File([new Uint8Array([0xff, 0xd8, 0xff, 0xe0])], `${name}.jpg`))

/** A back end that fails so at the second photo, once. Answers the names of those that got through. */
async function sent(failure: Error) {
  const names: string[] = []
  let hasFailed = false
  await sendPhotos(photos, async ({ name }) => {
    if (names.length === 1 && !hasFailed) {
      hasFailed = true
      throw failure
    }
    names.push(name)
  })
  return names.map(([name]) => name)
}

test('what got lost on the way can be sent again, and nothing goes twice', async () => {
  vi.mocked(showConfirmDialog).mockResolvedValueOnce(true)
  expect(await sent(new SilentError('网络请求失败'))).toEqual(['a', 'b', 'c'])
})

test('what was refused is refused', async () => {
  expect([await sent(new Error('图片太大')), feedback.toast?.text]).toEqual([['a'], '图片太大'])
})
