import { showToastMessage } from '~/ui/feedback/feedback'
import { checkLoads } from '~/ui/picture/pictureFallback'
import { formatOf } from './format'

interface Choice {
  multiple?: boolean
  /** Opens the phone's rear camera instead of the album. */
  camera?: boolean
  onCancel?: () => unknown
}

/**
 * Resolves with an empty list if the user chooses none. Files that this browser can't show, such as the HEIC photos of some
 * phones, are left out, and a toast says so.
 */
export async function choosePictures(choice: Choice): Promise<File[]> {
  const files = await chooseFiles(choice)
  if (!files.length) choice.onCancel?.()
  const areDisplayable = await Promise.all(files.map(async (file) => (await formatOf(file)) && checkDisplayable(file)))
  if (!areDisplayable.every(Boolean)) showToastMessage('无法打开所选文件，请选择 JPG 或 PNG 图片')
  return files.filter((_, index) => areDisplayable[index])
}

function checkDisplayable(file: File) {
  const url = URL.createObjectURL(file)
  return checkLoads(url).finally(() => URL.revokeObjectURL(url))
}

export const pickGalleryImages = () => choosePictures({ multiple: true })

export function closeWithError(close: () => void) {
  showToastMessage('无法识别这张图片，请换一张')
  close()
}

function chooseFiles({ multiple = false, camera }: Choice) {
  const input = document.createElement('input')
  Object.assign(input, { type: 'file', accept: 'image/*', multiple, hidden: true })
  if (camera) input.capture = 'environment'
  // Some browsers forget a file input before the user has chosen, unless it is part of the page.
  document.body.append(input)
  return new Promise<File[]>((resolve) => {
    input.onchange = () => resolve([...(input.files ?? [])])
    input.oncancel = () => resolve([])
    input.click()
  }).finally(() => input.remove())
}
