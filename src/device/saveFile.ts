import { isPhoneApp } from './phone'
import { UserFacingError } from './UserFacingError'
import { writeUserLog } from './userLog'

/** A phone's web view has no downloads. */
export function saveFile(file: File) {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(file)
  link.download = file.name
  link.click()
  setTimeout(URL.revokeObjectURL, 60_000, link.href)
}

export const toDataUrl = (file: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader()
    reader.onload = () => resolve(reader.result as string)
    reader.onerror = () => reject(reader.error)
    reader.readAsDataURL(file)
  })

export const toBase64 = async (file: Blob) => (await toDataUrl(file)).replace(/^[^,]*,/, '')

export async function saveToAlbum(picture: File) {
  if (!isPhoneApp) return saveFile(picture)
  try {
    const { Album } = await import('./plugins')
    console.debug('result:', await Album.save({ image: await toBase64(picture), quality: 80 }))
  } catch (error) {
    writeUserLog('[Album]', error)
    throw new UserFacingError('保存失败')
  }
}
