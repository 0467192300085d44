import { randomUUID } from 'node:crypto'
import { type UploadedFile, uploadLimit } from '../../../src/api/content/upload.ts'
import type { ApiRequest } from '../../ApiRequest.ts'
import { sum } from '../../catalogue/lists.ts'
import { type Endpoints, type JsonOf, Refusal } from '../../endpoint.ts'
import { markets } from '../../market.ts'

const endings: Record<string, string> = { 'image/png': 'png', 'image/jpeg': 'jpg', 'image/webp': 'webp', 'image/gif': 'gif' }

/** In bytes, for the pictures of all markets. */
const maxStored = 200 * 1024 * 1024
/** The latest pictures of a market stay, since a form may be about to send them. */
const latest = 20

/** If there are too many pictures, forgets first what nothing shows, then those of the market unused for longest. */
function forgetPictures() {
  const pictures = [...markets.values()].flatMap(({ uploads }) =>
    [...uploads].map(([url, { bytes, isNamed }], index) => ({
      forget: () => uploads.delete(url),
      size: bytes.length,
      isSpare: !isNamed && index < uploads.size - latest,
    })),
  )
  let stored = sum(pictures.map(({ size }) => size))
  for (const { forget, size } of [...pictures.filter(({ isSpare }) => isSpare), ...pictures]) {
    if (stored <= maxStored) return
    if (forget()) stored -= size
  }
}

async function saveUpload({ files, market }: Pick<ApiRequest, 'files' | 'market'>): Promise<JsonOf<UploadedFile>> {
  const file = files.get('file')
  if (!file?.size) throw new Refusal(1, '请选择图片')
  const ending = endings[file.type]
  if (!ending) throw new Refusal(1, '只支持图片')
  if (file.size > uploadLimit) throw new Refusal(1, '图片不能超过5MB')
  const key = `upload/${randomUUID()}.${ending}`
  const url = `/${key}`
  market.uploads.set(url, { type: file.type, bytes: new Uint8Array(await file.arrayBuffer()) })
  forgetPictures()
  return { key, url }
}

const saveUserUpload = (_: unknown, { user, ...call }: ApiRequest) => saveUpload(call)

export const upload: Endpoints = {
  '/Upload/upload': saveUserUpload,
  '/Express/uploadCustomsCertificate': saveUserUpload,
  /** An upload for the search by picture. The AI host responds with a text. */
  '/upload': async (_, call) => JSON.stringify({ key: (await saveUpload(call)).key }),
}
