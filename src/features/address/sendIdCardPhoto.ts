import { expressUploadCustomsCertificate } from '~/api/content/upload'
import { sendPhoto } from '~/ui/photo/sendPhoto'

export type IdCardSide = 'front' | 'back'

/** One side of the user's identity card. It is marked for the customs before it leaves the phone. */
export const sendIdCardPhoto = () => sendPhoto({ crop: true, watermark: true, upload: expressUploadCustomsCertificate })
