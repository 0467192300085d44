import { UserFacingError } from '~/device/UserFacingError'
import { buildAiSearchHostUrl } from '../client/hosts'
import { jsonToString, type Reader, type RecordOf, record } from '../client/read'
import { type NoParams, postQuietly } from '../client/request'

export const uploadedFile = record({ key: jsonToString, url: jsonToString })
/** A picture at the back end. Later requests name it by its `key`. */
export type UploadedFile = RecordOf<typeof uploadedFile>

const letters = '+-*=?AaBbCcDdEeFfGgHhIiJjKkLlMmNnOoPpQqRrSsTtUuVvWwXxYyZz'
const randomName = () => Array.from({ length: 20 }, () => letters[Math.floor(Math.random() * letters.length)]).join('')

/** Pictures that the app has made go by a random name, which tells nothing of the user. The back end expects all of them to end in .png. */
const nameOf = (picture: Blob) => (picture instanceof File ? picture.name : `${randomName()}.png`)

/** Makes an operation that uploads a picture. */
const upload =
  <Answer>(path: string, read: Reader<Answer>, nameOf: (picture: Blob) => string, baseUrl?: () => string) =>
  (picture: Blob) => {
    const data = new FormData()
    data.append('file', picture, nameOf(picture))
    return postQuietly<NoParams, Answer>(path, read, { data, baseUrl })({})
  }

/**
 * Makes an operation that uploads a picture and answers its key and address. An answer without a key fails; without an address, the app
 * shows its own copy of the picture.
 */
const keeping = (path: string) => {
  const send = upload(path, uploadedFile, nameOf)
  return async (picture: Blob) => {
    const file = await send(picture)
    if (!file.key) throw new UserFacingError('上传失败')
    return { ...file, url: file.url || URL.createObjectURL(picture) }
  }
}

export const uploadUploadImage = keeping('/Upload/upload')
/** For what customs ask for: photos of identity cards, signatures and receipts. */
export const expressUploadCustomsCertificate = keeping('/Express/uploadCustomsCertificate')

/** Reads the key that the AI host gives a picture. The host sends its answer as a text, also when it refuses. */
const searchKey: Reader<string> = (json) => {
  const { key } = JSON.parse(jsonToString(json))
  if (!key) throw new TypeError('the picture was not taken')
  return jsonToString(key)
}
/**
 * Uploads a picture for the search by picture, and returns the key by which that search names it. The AI host expects this one file name
 * for all pictures, whatever their format.
 */
export const aiSearchUploadImage = upload('/upload', searchKey, () => 'test.jpg', buildAiSearchHostUrl)
