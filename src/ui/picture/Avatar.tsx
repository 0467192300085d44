import { Art } from '~/ui/art/Art'
import { RetryNetworkImage } from './RetryNetworkImage'

interface AvatarProps {
  imageUrl: string | undefined
  /** Classes, among them the avatar's size: `size-42`. */
  className?: string
  /** Whose avatar it is, for a screen reader, where no name stands beside it. */
  label?: string
}

/** A user's picture, or the one of all users without a picture. */
export const Avatar = ({ imageUrl, className = '', label }: AvatarProps) => {
  const look = `shrink-0 rounded-full ${className}`
  const nobody = <Art name="assets/avatar_placeholder.png" className={look} label={label} />
  return <RetryNetworkImage imageUrl={imageUrl} className={look} alt={label} fallback={nobody} />
}
