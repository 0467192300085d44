import { expressUploadCustomsCertificate } from '~/api/content/upload'
import { sendPhoto } from '~/ui/photo/sendPhoto'

export type IdCardSide = 'front' | 'back'

/** The watermark says that only customs may use the photo. */
export const sendIdCardPhoto = () => sendPhoto({ crop: true, watermark: true, upload: expressUploadCustomsCertificate })
