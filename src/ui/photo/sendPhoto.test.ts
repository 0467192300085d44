import { beforeEach, expect, test, vi } from 'vitest'
import { NoResponseError } from '~/api/client/request'
import { UserFacingError } from '~/device/UserFacingError'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { takeToast } from '~/ui/feedback/testing'
import { sendPhotos } from './sendPhoto'

vi.mock(import('~/ui/feedback/confirm'))
beforeEach(() => {
  takeToast()
})

const photos = ['a', 'b', 'c'].map((name) => new File([new Uint8Array([0xff, 0xd8, 0xff, 0xe0])], `${name}.jpg`))

/** Sends photos to a back end that fails once, at the second photo. Returns the names of the photos that arrived. */
async function sent(failure: Error) {
  const arrived: string[] = []
  let hasFailed = false
  const sentPhotos = await sendPhotos(photos, async ({ name: [name = ''] }) => {
    if (arrived.length === 1 && !hasFailed) {
      hasFailed = true
      throw failure
    }
    arrived.push(name)
    return name
  })
  expect(sentPhotos).toEqual(arrived)
  return sentPhotos
}

test('photos without a response can be sent again, and none arrives twice', async () => {
  vi.mocked(showConfirmDialog).mockResolvedValueOnce(true)
  expect(await sent(new NoResponseError())).toEqual(['a', 'b', 'c'])
})

test("a refused photo isn't sent again, and a toast says why", async () => {
  expect([await sent(new UserFacingError('图片太大')), takeToast()]).toEqual([['a'], '图片太大'])
})
