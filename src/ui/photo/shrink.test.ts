import { expect, test, vi } from 'vitest'
import { encodeWithin } from './encodeWithin'
import { shrinkImageForUpload } from './shrink'

vi.mock('./editing/redraw', () => ({ redrawPhoto: () => Promise.reject(new Error('not a picture')) }))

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
])('a photo within the limit goes as it is, under the name of its real format', async (beginning, name, realName, type) => {
  const photo = photoOf(beginning, 5_242_880, name)
  const sent = await shrinkImageForUpload(photo)
  expect(sent).toMatchObject({ name: realName, type, size: photo.size })
})

test('what is too large and no picture is refused', async () => {
  await expect(shrinkImageForUpload(photoOf([1, 2, 3], 5_242_881, 'film.jpg'))).rejects.toThrow('文件太大，压缩失败')
})

test.each([
  ['a plain picture', 1_000_000, 0.92, 1],
  ['a detailed one, by quality', 1_500_000, 0.65, 1],
  ['a very detailed one, by size too', 3_000_000, 0.65, 0.7],
])('fits %s into a megabyte', async (_, sizeAtFull, quality, scale) => {
  const encode = vi.fn(async (q: number, s: number) => new Blob([new Uint8Array(sizeAtFull * q * s * s)]))
  const encoded = await encodeWithin(1_000_000, encode)
  expect(encoded.size).toBeLessThanOrEqual(1_000_000)
  expect(encode).toHaveBeenLastCalledWith(quality, scale)
})

test('gives up on what never fits', async () => {
  await expect(encodeWithin(10, async () => new Blob(['much too much']))).rejects.toThrow('文件太大，压缩失败')
})
