import { Art } from '~/ui/art/Art'
import { RetryNetworkImage } from './RetryNetworkImage'

interface AvatarProps {
  imageUrl: string | undefined
  /** Its size belongs here: `size-42`. */
  className?: string
  /** Whose it is, where no name beside it says so. */
  label?: string
}

/** A user's face, or that of everybody without one. */
export const Avatar = ({ imageUrl, className = '', label }: AvatarProps) => {
  const look = `shrink-0 rounded-full ${className}`
  const nobody = <Art name="assets/avatar_placeholder.png" className={look} label={label} />
  return <RetryNetworkImage imageUrl={imageUrl} className={look} alt={label} fallback={nobody} />
}
