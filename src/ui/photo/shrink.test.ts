import { expect, test, vi } from 'vitest'
import { NoResponseError } from '~/api/client/request'
import { UserFacingError } from '~/device/UserFacingError'
import { redrawPhoto } from './editing/redraw'
import { encodeWithin } from './encodeWithin'
import { shrinkImageForUpload } from './shrink'

vi.mock(import('./editing/redraw'))

const png = [0x89, 0x50, 0x4e, 0x47]
const jpeg = [0xff, 0xd8, 0xff, 0xe0]
const photoOf = (beginning: number[], size: number, name: string) => {
  const bytes = new Uint8Array(size)
  bytes.set(beginning)
  return new File([bytes], name)
}

test.each([
  [png, '收据.最终.jpg', '收据.最终.png', 'image/png'],
  [jpeg, 'photo', 'photo.jpg', 'image/jpeg'],
  [[0x52, 0x49, 0x46, 0x46, 0, 0, 0, 0, 0x57, 0x45, 0x42, 0x50], 'a.png', 'a.webp', 'image/webp'],
])('a photo within the limit is sent unchanged, named after its real format', async (beginning, name, realName, type) => {
  const photo = photoOf(beginning, 5_242_880, name)
  const sent = await shrinkImageForUpload(photo)
  expect(sent).toMatchObject({ name: realName, type, size: photo.size })
})

const heic = [0, 0, 0, 24, ...new TextEncoder().encode('ftypheic')]
const notDrawn = new UserFacingError('图片处理失败')

test.each([
  ['a large file that is no picture', [1, 2, 3], 5_242_881, notDrawn, '文件太大，压缩失败'],
  ["a small photo that can't be converted", heic, 1000, notDrawn, '图片处理失败'],
  ['a large photo while offline', jpeg, 5_242_881, new NoResponseError(), NoResponseError],
])('only a photo that stays too large is reported as such: %s', async (_, beginning, size, failure, expected) => {
  vi.mocked(redrawPhoto).mockRejectedValue(failure)
  await expect(shrinkImageForUpload(photoOf(beginning, size, 'photo.jpg'))).rejects.toThrow(expected)
})

test.each([
  ['a plain picture', 1_000_000, 0.92, 1],
  ['a detailed picture, by a lower quality', 1_500_000, 0.65, 1],
  ['a very detailed picture, also by a smaller size', 3_000_000, 0.65, 0.7],
])('a photo is encoded within a megabyte: %s', async (_, sizeAtFull, quality, scale) => {
  const encode = vi.fn(async (q: number, s: number) => new Blob([new Uint8Array(sizeAtFull * q * s * s)]))
  const encoded = await encodeWithin(1_000_000, encode)
  expect(encoded.size).toBeLessThanOrEqual(1_000_000)
  expect(encode).toHaveBeenLastCalledWith(quality, scale)
})

test("a photo that can't be made small enough is refused", async () => {
  await expect(encodeWithin(10, async () => new Blob(['much too much']))).rejects.toThrow('文件太大，压缩失败')
})
