import { downloadUrlBytes } from '~/api/client/http'
import { isPhoneApp } from '~/device/phone'
import { saveToAlbum } from '~/device/saveFile'
import { UserFacingError } from '~/device/UserFacingError'
import { showToastMessage, tryWithLoading } from '~/ui/feedback/feedback'
import { fallbackUrl, findFallback } from '~/ui/picture/pictureFallback'
import { pictureFromResponse, withMatchingExtension } from './format'

export async function downloadPicture(imageUrl: string): Promise<File> {
  let picture = await tryDownload(fallbackUrl(imageUrl) ?? imageUrl)
  picture ??= await tryDownload(await findFallback(imageUrl, ''))
  if (!picture) throw new UserFacingError('图片下载失败')
  return picture
}

async function tryDownload(url = '') {
  const bytes = await bytesOf(url).catch(() => undefined)
  return pictureFromResponse(bytes)
}

/** Some URLs are `data:` texts, which contain the bytes. */
const bytesOf = async (url: string) => (url.startsWith('data:') ? (await fetch(url)).blob() : downloadUrlBytes(url))

/** Downloads a picture to save it. If the host forbids that in a browser, the message suggests a long press on the picture. */
const fetchToSave = (imageUrl: string) =>
  downloadPicture(imageUrl).catch((error) => {
    throw isPhoneApp ? error : new UserFacingError('图片下载失败，请长按图片保存')
  })

export async function savePicture(picture: string | Blob) {
  const save = async () =>
    saveToAlbum(await (typeof picture === 'string' ? fetchToSave(picture) : withMatchingExtension(picture)))
  if (await tryWithLoading(save)) showToastMessage('保存成功')
}
