import { UserFacingError } from '~/device/UserFacingError'

export const shrinkingFailed = '文件太大，压缩失败'

const attempts = [
  { quality: 0.92, scale: 1 },
  { quality: 0.8, scale: 1 },
  { quality: 0.65, scale: 1 },
  { quality: 0.65, scale: 0.7 },
  { quality: 0.65, scale: 0.5 },
  { quality: 0.65, scale: 0.3 },
  { quality: 0.65, scale: 0.15 },
]

export async function encodeWithin(limit: number, encode: (quality: number, scale: number) => Promise<Blob>) {
  for (const { quality, scale } of attempts) {
    const encoded = await encode(quality, scale)
    console.debug(`[Compress] quality = ${quality}, size = ${encoded.size}, targetSize = ${limit}`)
    if (encoded.size <= limit) return encoded
  }
  throw new UserFacingError(shrinkingFailed)
}
