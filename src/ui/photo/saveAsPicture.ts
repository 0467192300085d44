import { downloadUrlBytes } from '~/api/client/http'
import { saveToAlbum, toDataUrl } from '~/device/saveFile'
import { writeUserLog } from '~/device/userLog'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { withMatchingExtension } from './format'

/** Turns a picture from the network into a `data:` URL, which can be part of the saved one. Others need no conversion. */
async function embeddedPicture(url: string) {
  if (!url.startsWith('http')) return false
  return toDataUrl(await downloadUrlBytes(url))
}

export const saveAsPicture = (part: HTMLElement | null, backgroundColor: string) =>
  withLoading(async () => {
    try {
      const { domToBlob } = await import('modern-screenshot')
      if (!part) throw new Error('there is nothing to save')
      const options = { scale: 3, type: 'image/png', backgroundColor, fetchFn: embeddedPicture }
      await saveToAlbum(await withMatchingExtension(await domToBlob(part, options)))
      showToastMessage('已保存到相册')
    } catch (error) {
      writeUserLog('a part of a page as a picture', error)
      showToastMessage('保存失败')
    }
  })
