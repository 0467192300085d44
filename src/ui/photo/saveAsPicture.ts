import { saveFile } from '~/device/saveFile'
import { writeUserLog } from '~/device/userLog'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { namedAfterFormat } from './format'

/** Puts a part of a page among the phone's pictures, three times as fine as it is drawn, on a ground of that colour. */
export const saveAsPicture = (part: HTMLElement | null, backgroundColor: string) =>
  withLoading(async () => {
    try {
      const { domToBlob } = await import('modern-screenshot')
      if (!part) throw new Error('there is nothing to save')
      saveFile(await namedAfterFormat(await domToBlob(part, { scale: 3, type: 'image/png', backgroundColor })))
      showToastMessage('已保存到相册')
    } catch (error) {
      writeUserLog('a part of a page as a picture', error)
      showToastMessage('保存失败')
    }
  })
