import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

interface GroundProps {
  imageUrl: string | undefined
  className?: string
}

/** A picture behind what stands on a card. Until it is there, and if it never comes, the words on it stay readable. */
export const Ground = ({ imageUrl, className = 'size-full' }: GroundProps) => (
  <RetryNetworkImage className={`absolute! inset-0 bg-transparent! ${className}`} imageUrl={imageUrl} fallback={null} />
)
