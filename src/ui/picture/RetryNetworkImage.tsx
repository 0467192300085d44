import { type ReactNode, type SyntheticEvent, useEffect, useState } from 'react'
import { WhenReconnected } from '~/ui/state/hooks/useReconnected'
import imageError from './imageError.svg?inline'
import { fallbackUrl, findFallback, restAfterFailure } from './pictureFallback'

interface NetworkImageProps {
  imageUrl: string | undefined
  fallback?: ReactNode
  /** The site of the picture, whose other hosts are tried if this one fails. */
  siteKey?: string | number
  /** Classes for the size (`size-72`, `aspect-square w-full`), corners and fit (`object-cover` by default). */
  className?: string
  alt?: string
  /** Width divided by height, if no class says it. `fallback`: the picture's own, and square until it has loaded. */
  ratio?: number | 'own'
  /** Called with the number of the host that is tried, counted from 1, if the picture's own fails. */
  onTry?: (index: number) => void
}

const emptyPlace = 'data:image/svg+xml,<svg xmlns="http://www.w3.org/2000/svg"/>'

export function RetryNetworkImage({
  imageUrl,
  fallback,
  siteKey = '',
  className = '',
  alt = '',
  ratio,
  onTry,
}: NetworkImageProps) {
  const [replacement, setReplacement] = useState({ imageUrl, url: '' })
  if (!imageUrl) return fallback ?? null
  const url = (replacement.imageUrl === imageUrl && replacement.url) || fallbackUrl(imageUrl) || imageUrl
  const searchHosts = async () => {
    const foundUrl = await findFallback(imageUrl, String(siteKey), onTry)
    setReplacement((latest) => (latest.imageUrl === imageUrl ? { imageUrl, url: foundUrl ?? imageError } : latest))
  }
  const handleError = () => {
    if (url === replacement.url) return setReplacement({ imageUrl, url: imageError })
    setReplacement({ imageUrl, url: emptyPlace })
    void searchHosts()
  }
  const picture = (
    <img
      key={url}
      className={`network-image not-data-shown:bg-black/4 ${className}`}
      style={ratio ? { aspectRatio: ratio === 'own' ? 'auto 1' : ratio } : undefined}
      alt={alt}
      loading="lazy"
      decoding="async"
      draggable={false}
      ref={watch}
      src={url}
      onLoad={show}
      onError={handleError}
    />
  )
  if (url !== imageError) return picture
  return (
    <>
      {fallback === undefined ? picture : fallback}
      <WhenReconnected act={() => setReplacement({ imageUrl, url: '' })} />
      <Retry act={searchHosts} />
    </>
  )
}

/** Calls `act` after half a minute, then after pauses that double each time. */
function Retry({ act }: { act: () => unknown }) {
  const [pause, setPause] = useState(restAfterFailure + 1000)
  useEffect(() => {
    const timer = setTimeout(() => {
      act()
      setPause(2 * pause)
    }, pause)
    return () => clearTimeout(timer)
  }, [pause])
  return null
}

/** Pictures that take longer fade in, in milliseconds. Faster ones just appear, which saves work during fast scrolling. */
const longWait = 250
const drawnAt = new WeakMap<HTMLImageElement, number>()

function watch(picture: HTMLImageElement | null) {
  if (!picture) return
  if (picture.complete && picture.src !== emptyPlace) picture.dataset.shown = ''
  else drawnAt.set(picture, performance.now())
}

async function show({ currentTarget: picture }: SyntheticEvent<HTMLImageElement>) {
  if (picture.dataset.shown === '' || picture.src === emptyPlace) return
  const hasWaited = performance.now() - (drawnAt.get(picture) ?? 0) > longWait
  // The picture has loaded, but the browser has yet to decode it. Until then its place stays grey instead of white.
  await picture.decode().catch(() => {})
  if (hasWaited) picture.classList.add('develops')
  picture.dataset.shown = ''
}
