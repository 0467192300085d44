import { aiSearchUploadImage } from '~/api/content/upload'
import { writeUserLog } from '~/device/userLog'
import { pictureHistory } from '~/stores/search/pictureHistory'
import { shrinkImageForUpload } from '~/ui/photo/shrink'

/** A picture that goods are looked for with. The back end keeps it for a while. */
export class SearchedPicture {
  /** Shows the photo, until it is let go. */
  readonly address: string
  /** The back end has just got it. Otherwise it may have forgotten it. */
  isFresh = false
  private sending?: Promise<void>

  constructor(
    readonly photo: File,
    /** What the photo was cut out of. */
    readonly source = photo,
    /** The back end knows the picture by this, or knew it. */
    public key = '',
  ) {
    this.address = URL.createObjectURL(photo)
  }

  /** Once, however many searches wait for it. */
  send() {
    this.sending ??= this.upload().finally(() => {
      this.sending = undefined
    })
    return this.sending
  }

  letGo() {
    URL.revokeObjectURL(this.address)
  }

  /** The user finds it again among the pictures of before. */
  remember() {
    pictureHistory.add(this.key, this.photo).catch((error) => writeUserLog('[ImageHistory]', error))
  }

  private async upload() {
    const former = this.key
    this.key = await aiSearchUploadImage(await shrinkImageForUpload(this.photo))
    this.isFresh = true
    if (former) await pictureHistory.remove([former])
  }
}
