import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

interface CardBackgroundProps {
  imageUrl: string | undefined
  className?: string
}

/** The picture behind the content of a card. The words on it are readable even if it doesn't arrive. */
export const CardBackground = ({ imageUrl, className = 'size-full' }: CardBackgroundProps) => (
  <RetryNetworkImage className={`absolute! inset-0 bg-transparent! ${className}`} imageUrl={imageUrl} fallback={null} />
)
