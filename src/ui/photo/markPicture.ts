import { type UploadedFile, uploadUploadImage } from '~/api/content/upload'
import { withLoading } from '~/ui/feedback/feedback'
import { drawOnPhoto } from './openers'
import { downloadPicture } from './savePicture'
import { shrinkImageForUpload } from './shrink'

/**
 * Lets the user mark something on a picture of the network, and sends that. Answers nothing when he drew nothing. What he drew stays in
 * his hands until the back end has it.
 */
export async function markPicture(imageUrl: string): Promise<UploadedFile | undefined> {
  const photo = await withLoading(() => downloadPicture(imageUrl))
  if (!photo) return undefined
  let sent: UploadedFile | undefined
  await drawOnPhoto({
    photo,
    send: async (drawn) => {
      sent = await uploadUploadImage(await shrinkImageForUpload(drawn))
    },
  })
  return sent
}
