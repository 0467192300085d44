import { showToastMessage } from '~/ui/feedback/feedback'
import { formatOf } from './format'

interface Choice {
  multiple?: boolean
  /** Asks for the camera at the back of the phone. */
  camera?: boolean
}

/** Opens the phone's own chooser. Choosing nothing gives an empty list; a file that is no picture is left out, and said so. */
export async function choosePictures(choice: Choice): Promise<File[]> {
  const files = await chooseFiles(choice)
  const formats = await Promise.all(files.map(formatOf))
  if (formats.includes(undefined)) showToastMessage('只能选择图片')
  return files.filter((_, index) => formats[index])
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
