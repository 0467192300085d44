import { aiSearchUploadImage } from '~/api/content/upload'
import { writeUserLog } from '~/device/userLog'
import { pictureHistory } from '~/stores/search/pictureHistory'
import { shrinkImageForUpload } from '~/ui/photo/shrink'

/** The back end keeps the picture for a while. */
export class SearchedPicture {
  /** Valid until `dispose` is called. */
  readonly url: string
  /** Whether the picture has just been sent. If not, the back end may have forgotten it. */
  isFresh = false
  private sending?: Promise<void>

  constructor(
    readonly photo: File,
    /** The photo from which the user has cropped this one. */
    readonly source = photo,
    /** The key under which the back end keeps the picture, or kept it once. */
    public key = '',
  ) {
    this.url = URL.createObjectURL(photo)
  }

  send() {
    this.sending ??= this.upload().finally(() => {
      this.sending = undefined
    })
    return this.sending
  }

  dispose() {
    URL.revokeObjectURL(this.url)
  }

  remember() {
    pictureHistory.add(this.key, this.photo).catch((error) => writeUserLog('[ImageHistory]', error))
  }

  private async upload() {
    const oldKey = this.key
    this.key = await aiSearchUploadImage(await shrinkImageForUpload(this.photo))
    this.isFresh = true
    if (oldKey) await pictureHistory.remove([oldKey])
  }
}
