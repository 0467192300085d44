import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

interface PromotionProps {
  /** The field of the configuration with the URL of the picture. */
  picture: 'ad_img' | 'theme3coupon' | 'theme4coupon'
  className: string
  /** Shown if the configuration has no picture. */
  children: ReactNode
}

export const Promotion = observer(function Promotion({ picture, className, children }: PromotionProps) {
  const imageUrl = remoteConfig.config?.login?.[picture]
  return imageUrl ? <RetryNetworkImage imageUrl={imageUrl} className={className} /> : children
})
