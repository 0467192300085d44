import { type SyntheticEvent, useState } from 'react'
import imageError from './imageError.svg'
import { rescuedAddress, rescuePicture } from './rescue'

export interface NetworkImageProps {
  /** Nothing is drawn for an empty address. */
  imageUrl: string | undefined
  /** The site that the picture belongs to: its other hosts help out when this one fails. */
  siteKey?: string | number
  /** Gives the picture its size (`size-72`, `aspect-square w-full`), corners and fit (`object-cover` unless told). */
  className?: string
  alt?: string
  /** Width to height, for a picture that is as high as its own shape asks: keeps its place until it is there. */
  ratio?: number
}

const emptyPlace = 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg"/>'

/** A picture from the network: a soft place first, then the picture, from another host if need be. */
export function RetryNetworkImage({ imageUrl, className = '', alt = '', ratio }: NetworkImageProps) {
  const [rescue, setRescue] = useState({ imageUrl, address: imageUrl && rescuedAddress(imageUrl) })
  const address = (rescue.imageUrl === imageUrl && rescue.address) || imageUrl
  if (!imageUrl) return null
  const tryOn = async () => {
    setRescue({ imageUrl, address: emptyPlace })
    setRescue({ imageUrl, address: (await rescuePicture(imageUrl, [imageUrl])) ?? imageError })
  }
  return (
    <img
      key={address}
      className={`not-data-shown:bg-fog ${className.includes('object-') ? '' : 'object-cover'} ${className}`}
      style={ratio ? { aspectRatio: `auto ${ratio}` } : undefined}
      alt={alt}
      loading="lazy"
      decoding="async"
      draggable={false}
      ref={showAtOnce}
      src={address}
      onLoad={address === emptyPlace ? undefined : fadeIn}
      onError={address === imageUrl ? tryOn : undefined}
    />
  )
}

/** For pictures that may come as their own bytes, in a `data:` text. */
export const Base64Image = RetryNetworkImage

/** What the browser still has from before needs no fading in. */
function showAtOnce(picture: HTMLImageElement | null) {
  if (picture?.complete && picture.src !== emptyPlace) picture.dataset.shown = ''
}

function fadeIn({ currentTarget: { dataset, classList } }: SyntheticEvent<HTMLImageElement>) {
  if (dataset.shown === undefined) classList.add('fade-in')
  dataset.shown = ''
}
