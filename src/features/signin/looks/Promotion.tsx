import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

interface PromotionProps {
  /** Where the configuration names the picture. */
  picture: 'ad_img' | 'theme3coupon' | 'theme4coupon'
  className: string
  /** The app's own, for when it names none. */
  children: ReactNode
}

export const Promotion = observer(function Promotion({ picture, className, children }: PromotionProps) {
  const imageUrl = remoteConfig.config?.login?.[picture]
  return imageUrl ? <RetryNetworkImage imageUrl={imageUrl} className={className} /> : children
})
