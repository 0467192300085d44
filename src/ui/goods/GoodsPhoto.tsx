import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { imageRisk } from '~/stores/search/imageRisk'
import imageError from '~/ui/picture/imageError.svg'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import type { ShownGoods } from './goodsMarks'

export interface GoodsPhotoProps {
  goods: ShownGoods
  /** Shows the picture as it is. Otherwise the back end judges it, and a risky one is blurred beyond recognition. */
  showsRisky?: boolean
  alt?: string
}

/** An item's picture, without anything on it. It fills the box that it is given, which hides what lies beyond its edges. */
export const GoodsPhoto = observer(function GoodsPhoto({ goods, showsRisky, alt }: GoodsPhotoProps) {
  useEffect(() => (showsRisky ? undefined : imageRisk.check(goods)), [goods, showsRisky])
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
