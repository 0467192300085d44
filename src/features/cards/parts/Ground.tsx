import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

interface GroundProps {
  imageUrl: string | undefined
  className?: string
}

/** The picture behind the content of a card. The words on it are readable even if it doesn't arrive. */
export const Ground = ({ imageUrl, className = 'size-full' }: GroundProps) => (
  <RetryNetworkImage className={`absolute! inset-0 bg-transparent! ${className}`} imageUrl={imageUrl} fallback={null} />
)
