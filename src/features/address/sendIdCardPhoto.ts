import { expressUploadCustomsCertificate } from '~/api/content/upload'
import { sendPhoto } from '~/ui/photo/sendPhoto'

export type IdCardSide = 'front' | 'back'

/** Lets the user send a photo of one side of their identity card. A watermark says that only customs may use it. */
export const sendIdCardPhoto = () => sendPhoto({ crop: true, watermark: true, upload: expressUploadCustomsCertificate })
