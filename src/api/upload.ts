import { jsonToString, type RecordOf, record } from './read'
import { sendApiRequest } from './request'

const uploadedFile = record({ key: jsonToString, url: jsonToString })
export type UploadedFile = RecordOf<typeof uploadedFile>

/** Keeps a picture at the back end. Later requests name it by its `key`. */
export async function uploadUploadImage(file: Blob): Promise<UploadedFile> {
  const data = new FormData()
  data.append('file', file)
  return uploadedFile((await sendApiRequest('/Upload/upload', { method: 'POST', data })).data)
}
