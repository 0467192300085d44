import { observer } from 'mobx-react-lite'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { Art } from '~/ui/art/Art'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

interface PromotionProps {
  /** Where the configuration names the picture. */
  picture: 'ad_img' | 'theme3coupon' | 'theme4coupon'
  /** The app's own, for when it names none. */
  art: string
  className: string
}

export const Promotion = observer(function Promotion({ picture, art, className }: PromotionProps) {
  const imageUrl = remoteConfig.config?.login?.[picture]
  return imageUrl ? <RetryNetworkImage imageUrl={imageUrl} className={className} /> : <Art name={art} className={className} />
})
