import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { Art } from './Art'
import { type ArtName, ownArt } from './library'

interface IconPictureProps {
  /** A URL, or the path of one of the app's own pictures: `assets/tab_bar/home.png`. */
  icon: string | undefined
  /** Shown if there is no icon, or if it fails to load. */
  fallback?: ArtName
  className?: string
}

/** For icons that the back end may replace. */
export function IconPicture({ icon, fallback, className = '' }: IconPictureProps) {
  const name = ownArt(icon)
  if (name) return <Art name={name} className={className} />
  return (
    <RetryNetworkImage
      imageUrl={icon}
      className={`object-contain ${className}`}
      fallback={fallback && <Art name={fallback} className={className} />}
    />
  )
}
