import { UserFacingError } from '~/device/UserFacingError'
import { buildAiSearchHostUrl } from '../client/hosts'
import { jsonToString, type Reader, type RecordOf, record } from '../client/read'
import { type NoParams, postQuietly } from '../client/request'

export const uploadedFile = record({ key: jsonToString, url: jsonToString })
/** Later requests name it by its `key`. */
export type UploadedFile = RecordOf<typeof uploadedFile>

export const uploadLimit = 5 * 1024 * 1024

const letters = '+-*=?AaBbCcDdEeFfGgHhIiJjKkLlMmNnOoPpQqRrSsTtUuVvWwXxYyZz'
const randomName = () => Array.from({ length: 20 }, () => letters[Math.floor(Math.random() * letters.length)]).join('')

/** Pictures made by the app get a random name, which says nothing about the user. The back end expects it to end in .png. */
const nameOf = (picture: Blob) => (picture instanceof File ? picture.name : `${randomName()}.png`)

const upload =
  <Result>(path: string, read: Reader<Result>, nameOf: (picture: Blob) => string, baseUrl?: () => string) =>
  (picture: Blob) => {
    const data = new FormData()
    data.append('file', picture, nameOf(picture))
    return postQuietly<NoParams, Result>(path, read, { data, baseUrl })({})
  }

/** An operation that uploads a picture. Fails if the response has no key. If it has no URL, the app shows its own copy. */
const uploadsPicture = (path: string) => {
  const send = upload(path, uploadedFile, nameOf)
  return async (picture: Blob) => {
    const file = await send(picture)
    if (!file.key) throw new UserFacingError('上传失败')
    return { ...file, url: file.url || URL.createObjectURL(picture) }
  }
}

export const uploadUploadImage = uploadsPicture('/Upload/upload')
/** Photos of identity cards, signatures and receipts, for customs. */
export const expressUploadCustomsCertificate = uploadsPicture('/Express/uploadCustomsCertificate')

/** The response is a text, even for a refusal. */
const searchKey: Reader<string> = (json) => {
  const { key } = JSON.parse(jsonToString(json))
  if (!key) throw new TypeError('the picture was not taken')
  return jsonToString(key)
}
/** The AI host expects this file name for all pictures. */
export const aiSearchUploadImage = upload('/upload', searchKey, () => 'test.jpg', buildAiSearchHostUrl)
