import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'

interface CardBackgroundProps {
  imageUrl: string | undefined
  className?: string
}

/** The words on it are readable even if the picture doesn't arrive. */
export const CardBackground = ({ imageUrl, className = 'size-full' }: CardBackgroundProps) => (
  <RetryNetworkImage className={`absolute! inset-0 bg-transparent! ${className}`} imageUrl={imageUrl} fallback={null} />
)
