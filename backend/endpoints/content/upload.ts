import { randomUUID } from 'node:crypto'
import { type UploadedFile, uploadLimit } from '../../../src/api/content/upload.ts'
import type { ApiRequest } from '../../ApiRequest.ts'
import { type Endpoints, type JsonOf, Refusal } from '../../endpoint.ts'
import type { Market } from '../../market.ts'

const endings: Record<string, string> = { 'image/png': 'png', 'image/jpeg': 'jpg', 'image/webp': 'webp', 'image/gif': 'gif' }

/** By the picture's URL, the oldest first. */
const owners = new Map<string, Market>()

export const uploadAt = (url: string) => owners.get(url)?.uploads.get(url)

/** Keeps the last 50 pictures of a market, and the last 200 in all, so that uploads can't fill the server's memory. */
function forgetOldest(market: Market) {
  const all = [...owners]
  const own = all.filter(([, owner]) => owner === market)
  for (const [url, owner] of [...own.slice(0, -50), ...all.slice(0, -200)]) {
    owner.uploads.delete(url)
    owners.delete(url)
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
  owners.set(url, market)
  forgetOldest(market)
  return { key, url }
}

const saveUserUpload = (_: unknown, { user, ...call }: ApiRequest) => saveUpload(call)

export const upload: Endpoints = {
  '/Upload/upload': saveUserUpload,
  '/Express/uploadCustomsCertificate': saveUserUpload,
  /** An upload for the search by picture. The AI host responds with a text. */
  '/upload': async (_, call) => JSON.stringify({ key: (await saveUpload(call)).key }),
}
