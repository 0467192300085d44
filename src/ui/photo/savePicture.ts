import { downloadUrlBytes } from '~/api/road/http'
import { SaidError } from '~/device/SaidError'
import { saveFile } from '~/device/saveFile'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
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

/** The browser itself can also save what its host doesn't let the app read. */
const fetchToSave = (imageUrl: string) =>
  downloadPicture(imageUrl).catch(() => {
    throw new SaidError('图片下载失败，请长按图片保存')
  })

/** Puts a picture that the user looks at where the phone keeps them: in a browser that is among the downloads. */
export async function savePicture(picture: string | Blob) {
  const file = await withLoading(() => (typeof picture === 'string' ? fetchToSave(picture) : namedAfterFormat(picture)))
  if (!file) return
  saveFile(file)
  showToastMessage('保存成功')
}
