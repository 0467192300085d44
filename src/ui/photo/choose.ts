import { showToastMessage } from '~/ui/feedback/feedback'
import { loads } from '~/ui/picture/rescue'
import { formatOf } from './format'

interface Choice {
  multiple?: boolean
  /** Asks for the camera at the back of the phone. */
  camera?: boolean
  /** Hears that the user has chosen nothing. */
  onTurnBack?: () => unknown
}

/**
 * Opens the phone's own chooser. Choosing nothing gives an empty list. What this browser cannot show is left out, and said so:
 * a file that is no picture, and for most of them the HEIC photos of some phones.
 */
export async function choosePictures(choice: Choice): Promise<File[]> {
  const files = await chooseFiles(choice)
  if (!files.length) choice.onTurnBack?.()
  const shown = await Promise.all(files.map(async (file) => (await formatOf(file)) && canShow(file)))
  if (!shown.every(Boolean)) showToastMessage('无法打开所选文件，请选择 JPG 或 PNG 图片')
  return files.filter((_, index) => shown[index])
}

function canShow(file: File) {
  const address = URL.createObjectURL(file)
  return loads(address).finally(() => URL.revokeObjectURL(address))
}

/** As many pictures from the album as the user likes. */
export const pickGalleryImages = () => choosePictures({ multiple: true })

/** For a page that finds out that the browser cannot show its picture. */
export function turnBack(close: () => void) {
  showToastMessage('无法识别这张图片，请换一张')
  close()
}

function chooseFiles({ multiple = false, camera }: Choice) {
  const input = document.createElement('input')
  Object.assign(input, { type: 'file', accept: 'image/*', multiple, hidden: true })
  if (camera) input.capture = 'environment'
  // Some browsers forget an input that is not part of the page before the user has chosen.
  document.body.append(input)
  return new Promise<File[]>((resolve) => {
    input.onchange = () => resolve([...(input.files ?? [])])
    input.oncancel = () => resolve([])
    input.click()
  }).finally(() => input.remove())
}
