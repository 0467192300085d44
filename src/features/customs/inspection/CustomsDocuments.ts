import { observable } from 'mobx'
import { expressUploadCustomsCertificate, type UploadedFile } from '~/api/content/upload'
import { makeState } from '~/device/makeState'
import { type IdCardSide, sendIdCardPhoto } from '~/features/address/sendIdCardPhoto'
import { sendPhoto } from '~/ui/photo/sendPhoto'
import { openSignaturePage, showPurposeSheet } from './openers'
import { type GoodsUse, Purpose } from './Purpose'
import { Signature } from './Signature'

const uploadDocument = () => sendPhoto({ upload: expressUploadCustomsCertificate })

export class CustomsDocuments {
  photos: Partial<Record<IdCardSide, UploadedFile>> = {}
  /** Photos of receipts, by the index of the payment. They are sent in the order in which the user has added them. */
  readonly receipts = observable.map<number, UploadedFile>({}, { deep: false })
  use?: GoodsUse = undefined
  signature?: UploadedFile = undefined
  /** A photo of the user's handwritten note. */
  note?: UploadedFile = undefined
  hasAgreed = false
  private readonly purpose = new Purpose()
  private signing = new Signature()

  constructor(private readonly order_sn: string) {
    makeState(this)
  }

  async addPhoto(side: IdCardSide) {
    const photo = await sendIdCardPhoto()
    if (photo) this.photos = { ...this.photos, [side]: photo }
  }

  async addReceipt(index: number) {
    const receipt = await uploadDocument()
    if (receipt) this.receipts.set(index, receipt)
  }

  async addNote() {
    this.note = (await uploadDocument()) ?? this.note
  }

  removeNote() {
    this.note = undefined
  }

  async choosePurpose() {
    if (this.use) this.purpose.startWith(this.use)
    this.use = (await showPurposeSheet({ order_sn: this.order_sn, purpose: this.purpose })) ?? this.use
  }

  async sign() {
    const signature = await openSignaturePage({ signature: this.signing })
    if (!signature) return
    this.signature = signature
    // The next signature starts on an empty page.
    this.signing = new Signature()
  }

  agree(hasAgreed: boolean) {
    this.hasAgreed = hasAgreed
  }
}
