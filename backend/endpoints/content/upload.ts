import { randomUUID } from 'node:crypto'
import type { UploadedFile } from '../../../src/api/content/upload.ts'
import type { ApiRequest } from '../../apiRequest.ts'
import { type Endpoints, Refusal, type Sent } from '../../endpoint.ts'

const largest = 5 * 1024 * 1024
const endings: Record<string, string> = { 'image/png': 'png', 'image/jpeg': 'jpg', 'image/webp': 'webp', 'image/gif': 'gif' }

/** Keeps a picture in the market of its browser, under the address that the reply names. */
function keep(_: unknown, { files, market }: ApiRequest): Sent<UploadedFile> {
  const file = files.get('file')
  if (!file?.size) throw new Refusal(1, '请选择图片')
  const ending = endings[file.type]
  if (!ending) throw new Refusal(1, '只支持图片')
  if (file.size > largest) throw new Refusal(1, '图片不能超过5MB')
  const key = `upload/${randomUUID()}.${ending}`
  market.uploads.set(`/${key}`, file)
  return { key, url: `/${key}` }
}

export const upload: Endpoints = {
  '/Upload/upload': keep,
  '/Express/uploadCustomsCertificate': keep,
  /** An upload for the search by picture. The AI host answers it with a text. */
  '/upload': (fields, call) => JSON.stringify({ key: keep(fields, call).key }),
}
