import { type SingleSplitDetail, splitSingleSplitDetail } from '~/api/aftersales/split'
import { type UploadedFile, uploadUploadImage } from '~/api/content/upload'
import { makeState } from '~/device/makeState'
import { imageRisk } from '~/stores/search/imageRisk'
import { pickGalleryImages } from '~/ui/photo/choose'
import { markPicture } from '~/ui/photo/markPicture'
import { sendPhotos } from '~/ui/photo/sendPhoto'
import { Query } from '~/ui/state/Query'
import { openPartPage, type PartSelectionArgs } from '../openers'

export class PartSelection {
  readonly goods: Query<SingleSplitDetail>
  index = 0
  pictures: readonly UploadedFile[] = []

  constructor(
    private readonly args: PartSelectionArgs,
    private readonly close: () => void,
  ) {
    this.goods = new Query(async () => {
      const goods = await splitSingleSplitDetail(args)
      return imageRisk.isRisky({ pimg: goods.pimgs[0] }) ? { ...goods, pimgs: [] } : goods
    }, 'order')
    makeState(this)
  }

  setIndex(index: number) {
    this.index = index
  }

  setPictures(pictures: readonly UploadedFile[]) {
    this.pictures = pictures
  }

  private add(...pictures: UploadedFile[]) {
    this.pictures = [...this.pictures, ...pictures]
  }

  async mark({ pimgs }: SingleSplitDetail) {
    const markedPhoto = await markPicture(pimgs[this.index] ?? '')
    if (markedPhoto) this.add(markedPhoto)
  }

  async upload() {
    this.add(...(await sendPhotos(await pickGalleryImages(), uploadUploadImage)))
  }

  async openPart(goods: SingleSplitDetail) {
    const { args, pictures } = this
    if (await openPartPage({ ...args, goods, pictures })) this.close()
  }
}
