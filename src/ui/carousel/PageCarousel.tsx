import useEmblaCarousel from 'embla-carousel-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { pageSettled } from '~/device/idle'
import { prefersReducedMotion } from '~/ui/list/smoothScroll'
import { SlidingPageIndicator } from './SlidingPageIndicator'
import { useTurning } from './useTurning'

export interface PageCarouselProps {
  pageCount: number
  /** The carousel turns by itself after so many milliseconds, while it is in full view and no finger is on it. */
  autoPlayInterval?: number
  showPageIndicator?: boolean
  /** The direction in which the carousel turns by itself. */
  axis?: 'x' | 'y'
  /** The index of the page that shows. The owner can set it to turn the carousel. */
  page?: number
  onPage?: (page: number) => void
  /** Classes that give the carousel its size. */
  className?: string
  /** Draws a page. It fills the carousel. */
  children: (page: number) => ReactNode
  /** Draws what lies over a page. */
  over?: (page: number) => ReactNode
}

/** Pages that are swiped through, round and round when there are two or more. */
export const PageCarousel = observer(function PageCarousel({
  pageCount,
  autoPlayInterval,
  showPageIndicator,
  axis: turningAxis = 'x',
  page,
  onPage,
  className = '',
  children,
  over,
}: PageCarouselProps) {
  // Draws the first page alone. The others, and the code that turns them, follow when the page around has settled.
  const [isReady, getReady] = useState(false)
  useEffect(() => void pageSettled().then(() => getReady(true)), [])
  // A finger that moves upwards scrolls the page around the carousel, so pages that don't turn by themselves are swiped sideways.
  const axis = autoPlayInterval && !prefersReducedMotion() ? turningAxis : 'x'
  const [viewport, carousel] = useEmblaCarousel({ axis, loop: true, watchDrag: axis === 'x' && pageCount > 1 })
  const last = useRef(page ?? 0)
  const [shown, setShown] = useState(last.current)
  useTurning(carousel, pageCount > 1 ? autoPlayInterval : undefined)
  useEffect(() => {
    if (!carousel) return
    const root = carousel.rootNode()
    const follow = () => {
      last.current = carousel.selectedScrollSnap()
      setShown(last.current)
      onPage?.(last.current)
    }
    // A start begins with the first page at rest, so the copy for the next one has to wait while the carousel is elsewhere.
    const leave = () => {
      root.dataset.passing = ''
    }
    const settle = () => {
      if (!last.current) delete root.dataset.passing
    }
    // The carousel also moves when it has fewer pages than before.
    carousel.on('select', follow).on('reInit', follow).on('select', leave).on('settle', settle)
    return () => void carousel.off('select', follow).off('reInit', follow).off('select', leave).off('settle', settle)
  }, [carousel, onPage])
  useEffect(() => {
    const wanted = page ?? last.current
    if (carousel && wanted < pageCount && wanted !== carousel.selectedScrollSnap()) carousel.scrollTo(wanted, true)
  }, [carousel, page, pageCount])
  if (!pageCount) return null
  const places = isReady ? Array.from({ length: pageCount }, (_, place) => place) : [Math.min(shown, pageCount - 1)]
  return (
    <div ref={isReady ? viewport : undefined} className={`relative overflow-hidden ${className}`}>
      <div className={`flex h-full ${axis === 'x' ? 'touch-pan-y' : 'flex-col'}`}>
        {places.map((place) => (
          <div key={place} className="relative h-full w-full shrink-0">
            {children(place)}
          </div>
        ))}
      </div>
      {showPageIndicator && pageCount > 1 && (
        <SlidingPageIndicator page={shown} count={pageCount} className="absolute bottom-6 left-1/2 -translate-x-1/2" />
      )}
      {over?.(shown)}
    </div>
  )
})
