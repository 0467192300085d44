import { type UploadedFile, uploadUploadImage } from '~/api/content/upload'
import { withLoading } from '~/ui/feedback/feedback'
import { drawOnPhoto } from './openers'
import { downloadPicture } from './savePicture'
import { shrinkImageForUpload } from './shrink'

/** Returns nothing if the user drew nothing. If sending fails, the drawing stays open for another try. */
export async function markPicture(imageUrl: string): Promise<UploadedFile | undefined> {
  const photo = await withLoading(() => downloadPicture(imageUrl))
  if (!photo) return undefined
  let uploadedFile: UploadedFile | undefined
  await drawOnPhoto({
    photo,
    send: async (drawn) => {
      uploadedFile = await uploadUploadImage(await shrinkImageForUpload(drawn))
    },
  })
  return uploadedFile
}
