import { downloadUrlBytes } from '~/api/road/http'
import { isPhoneApp } from '~/device/phone'
import { SaidError } from '~/device/SaidError'
import { saveToAlbum } from '~/device/saveFile'
import { doneWithLoading, showToastMessage } from '~/ui/feedback/feedback'
import { rescuedAddress, rescuePicture } from '~/ui/picture/rescue'
import { namedAfterFormat, pictureIn } from './format'

/** A picture of the network as a file, from another host if its own fails. */
export async function downloadPicture(imageUrl: string): Promise<File> {
  const downloaded = await bytesOf(rescuedAddress(imageUrl) ?? imageUrl)
    .catch(async () => bytesOf((await rescuePicture(imageUrl, '')) ?? ''))
    .catch(() => undefined)
  const picture = await pictureIn(downloaded)
  if (!picture) throw new SaidError('图片下载失败')
  return picture
}

/** Some pictures come as their own bytes, in a `data:` text. */
const bytesOf = async (address: string) =>
  address.startsWith('data:') ? (await fetch(address)).blob() : downloadUrlBytes(address)

/** A browser itself can also save what its host doesn't let the app read. */
const fetchToSave = (imageUrl: string) =>
  downloadPicture(imageUrl).catch((error) => {
    throw isPhoneApp ? error : new SaidError('图片下载失败，请长按图片保存')
  })

/** Puts a picture that the user looks at where the phone keeps them. */
export async function savePicture(picture: string | Blob) {
  const save = async () => saveToAlbum(await (typeof picture === 'string' ? fetchToSave(picture) : namedAfterFormat(picture)))
  if (await doneWithLoading(save)) showToastMessage('保存成功')
}
