import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { Art } from './Art'

interface IconPictureProps {
  /** The name of one of the app's own pictures (`assets/…`), or a URL. */
  icon: string | undefined
  className?: string
}

/** For icons that the back end may replace. */
export const IconPicture = ({ icon, className = '' }: IconPictureProps) =>
  icon?.startsWith('assets/') ? (
    <Art name={icon} className={className} />
  ) : (
    <RetryNetworkImage imageUrl={icon} className={`object-contain ${className}`} />
  )
