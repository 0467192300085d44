import { observer } from 'mobx-react-lite'
import type { ServiceItem } from '~/api/checkout/services'
import { includesPhotos, offersVariant } from '../rules'
import type { ServicePicker } from '../ServicePicker'
import { ServiceCard } from './ServiceCard'

interface PhotoCardProps {
  photos: ServiceItem
  picker: ServicePicker
  onClick: () => unknown
}

export const PhotoCard = observer(function PhotoCard({ photos, picker, onClick }: PhotoCardProps) {
  const { title, icon, price_jp, price_origin_jp, unboxing_tip, pic_count, can_select, is_free } = photos
  const isFree = is_free || includesPhotos(picker.sum.insurance, photos)
  const isGiven = isFree && Boolean(price_jp)
  return (
    <ServiceCard
      title={title}
      icon={icon}
      price={isGiven ? 0 : price_jp}
      priceBefore={isGiven ? price_jp : price_origin_jp}
      note={unboxing_tip}
      count={pic_count}
      isGift={isFree}
      isMuted={!can_select}
      isChosen={offersVariant(photos, 'pic_type', picker.chosen.pic_type)}
      onClick={onClick}
    />
  )
})
