import { Art } from '~/ui/art/Art'
import { RetryNetworkImage } from './RetryNetworkImage'

interface AvatarProps {
  imageUrl: string | undefined
  /** Classes, including the size, such as `size-42`. */
  className?: string
  /** The user's name for screen readers, if it isn't beside the avatar. */
  label?: string
}

export const Avatar = ({ imageUrl, className = '', label }: AvatarProps) => {
  const pictureClass = `shrink-0 rounded-full ${className}`
  const placeholder = <Art name="avatar_placeholder" className={pictureClass} label={label} />
  return <RetryNetworkImage imageUrl={imageUrl} className={pictureClass} alt={label} fallback={placeholder} />
}
