import { observer } from 'mobx-react-lite'
import { Art } from '~/ui/art/Art'
import { GoodsPictureCarousel } from '~/ui/carousel/GoodsPictureCarousel'
import { openImageViewer } from '~/ui/photo/openers'
import imageError from '~/ui/picture/imageError.svg'
import { openGoodsDetailPage } from './openers'
import type { SectionProps } from './sections/SectionProps'

export const pictureLook = 'aspect-square w-full shrink-0 object-contain'

export const GoodsPicturesView = observer(function GoodsPicturesView({ page, goods }: SectionProps) {
  const { pictures, previewPicture } = page
  const { site_id, self_rel } = goods
  const isWithdrawn = goods.is_onsell === 0
  const urls = pictures.urls.length ? pictures.urls : [imageError]
  return (
    <>
      <GoodsPictureCarousel
        pictures={urls}
        siteId={site_id}
        previewUrl={previewPicture}
        tagText={goods.velmo_activity?.desc}
        onOfficialPurchaseTap={self_rel ? () => openGoodsDetailPage({ pid: self_rel, site_id }) : undefined}
        pictureIndex={pictures.index}
        onPictureIndex={pictures.setIndex}
        onPictureTap={(index) => openImageViewer({ images: pictures.enlarged, index, onView: pictures.setIndex })}
        className={pictureLook}
      />
      {(isWithdrawn || page.isSoldOut) && (
        <div className="pointer-events-none relative">
          <Art
            name={`${isWithdrawn ? 'withdrawn' : 'shortage'}_watermark`}
            label={isWithdrawn ? '已下架' : '已售罄'}
            className="absolute bottom-12 left-15 size-66"
          />
        </div>
      )}
    </>
  )
})
