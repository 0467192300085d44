import { expressUploadCustomsCertificate } from '~/api/content/upload'
import { sendPhoto } from '~/ui/photo/sendPhoto'

export type IdCardSide = 'front' | 'back'

/** Lets the user send a photo of one side of their identity card. The app first writes on it that only customs may use it. */
export const sendIdCardPhoto = () => sendPhoto({ crop: true, watermark: true, upload: expressUploadCustomsCertificate })
