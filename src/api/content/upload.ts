import { UserFacingError } from '~/device/UserFacingError'
import { buildAiSearchHostUrl } from '../client/hosts'
import { jsonToString, type Reader, type RecordOf, record } from '../client/read'
import { postQuietly } from '../client/request'

export const uploadedFile = record({ key: jsonToString, url: jsonToString })
/** Later requests name it by its `key`. */
export type UploadedFile = RecordOf<typeof uploadedFile>

export const uploadLimit = 5 * 1024 * 1024

const letters = '+-*=?AaBbCcDdEeFfGgHhIiJjKkLlMmNnOoPpQqRrSsTtUuVvWwXxYyZz'
const randomName = () => Array.from({ length: 20 }, () => letters[Math.floor(Math.random() * letters.length)]).join('')

type Upload = { file: File }

/** Fails if the response has no key. If it has no URL, the app shows its own copy. */
const uploadsPicture = (upload: (params: Upload) => Promise<UploadedFile>) => async (picture: Blob) => {
  // Pictures made by the app get a random name, which says nothing about the user. The back end expects it to end in .png.
  const file = await upload({ file: picture instanceof File ? picture : new File([picture], `${randomName()}.png`, picture) })
  if (!file.key) throw new UserFacingError('上传失败')
  return { ...file, url: file.url || URL.createObjectURL(picture) }
}

export const uploadUploadImage = uploadsPicture(postQuietly<Upload, UploadedFile>('/Upload/upload', uploadedFile))
/** Photos of identity cards, signatures and receipts, for customs. */
export const expressUploadCustomsCertificate = uploadsPicture(
  postQuietly<Upload, UploadedFile>('/Express/uploadCustomsCertificate', uploadedFile),
)

/** The response is a text, even for a refusal. */
const searchKey: Reader<string> = (json) => {
  const { key } = JSON.parse(jsonToString(json))
  if (!key) throw new TypeError('the picture was not taken')
  return jsonToString(key)
}
/** The AI host expects the name test.jpg for all pictures. */
const uploadToSearch = postQuietly<Upload, string>('/upload', searchKey, { baseUrl: buildAiSearchHostUrl })
export const aiSearchUploadImage = (picture: Blob) => uploadToSearch({ file: new File([picture], 'test.jpg', picture) })
