import { observer } from 'mobx-react-lite'
import { type UploadedFile, uploadUploadImage } from '~/api/content/upload'
import type { OrderGoods } from '~/api/orders/orderGoods'
import { imageRisk } from '~/stores/search/imageRisk'
import { showToastMessage } from '~/ui/feedback/feedback'
import { showActionSheet } from '~/ui/input/pickers/openers'
import { pickGalleryImages } from '~/ui/photo/choose'
import { PhotoRow } from '~/ui/photo/form/PhotoRow'
import { sendPhotos } from '~/ui/photo/sendPhoto'
import { openMarkPage } from './openers'

const maxPictures = 10

interface DiscardPicturesProps {
  line: OrderGoods
  of: { pictures: readonly UploadedFile[]; setPictures: (pictures: readonly UploadedFile[]) => void }
}

export const DiscardPictures = observer(function DiscardPictures({ line, of }: DiscardPicturesProps) {
  const add = async () => {
    const index = await showActionSheet('标记商品图片', '上传说明图片')
    const pictures = index === 0 ? await mark(line) : index === 1 ? await upload(maxPictures - of.pictures.length) : []
    if (pictures.length) of.setPictures([...of.pictures, ...pictures].slice(0, maxPictures))
  }
  return <PhotoRow photos={of.pictures} onChange={of.setPictures} onAdd={add} max={maxPictures} hint="标记商品或上传说明图片" />
})

async function mark({ pid, others, pimg, site_id }: OrderGoods) {
  const more = others?.pimgs.flatMap(({ image_url }) => image_url || []) ?? []
  const photos = more.length ? more : [pimg].filter(Boolean)
  const markedPhoto = await openMarkPage({ photos: imageRisk.isRisky({ pid, pimg }) ? [] : photos, site_id })
  return markedPhoto ? [markedPhoto] : []
}

/** If one of the uploads fails, returns none, so that the user can choose the same pictures again. */
async function upload(max: number) {
  const chosen = await pickGalleryImages()
  if (chosen.length > max) showToastMessage(`最多上传${maxPictures}张`)
  const photos = chosen.slice(0, max)
  const files = await sendPhotos(photos, uploadUploadImage)
  return files.length === photos.length ? files : []
}
