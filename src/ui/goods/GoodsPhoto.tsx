import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { imageRisk } from '~/stores/search/imageRisk'
import imageError from '~/ui/picture/imageError.svg'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import type { ShownGoods } from './goodsMarks'

export interface GoodsPhotoProps {
  goods: ShownGoods
  /** Shows the picture unchecked. Otherwise, pictures that the back end finds risky are blurred. */
  showsRisky?: boolean
  alt?: string
}

/** Fills its parent, which must clip it. */
export const GoodsPhoto = observer(function GoodsPhoto({ goods, showsRisky, alt }: GoodsPhotoProps) {
  useEffect(() => (showsRisky ? undefined : imageRisk.watch(goods)), [goods, showsRisky])
  const isHidden = !showsRisky && imageRisk.isRisky(goods)
  return (
    <RetryNetworkImage
      imageUrl={goods.pimg || imageError}
      siteKey={goods.site_id}
      className={`size-full ${isHidden ? 'scale-125 blur-xl' : ''}`}
      alt={alt}
    />
  )
})
