import useEmblaCarousel from 'embla-carousel-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { pageSettled } from '~/device/idle'
import { prefersReducedMotion } from '~/ui/list/smoothScroll'
import { SlidingPageIndicator } from './SlidingPageIndicator'
import { useTurning } from './useTurning'

export interface PageCarouselProps {
  pageCount: number
  /** Turns to the next page every so many milliseconds, while the carousel is in full view and not touched. */
  autoPlayInterval?: number
  showPageIndicator?: boolean
  /** The direction in which the pages turn by themselves. */
  axis?: 'x' | 'y'
  page?: number
  onPage?: (page: number) => void
  className?: string
  children: (page: number) => ReactNode
  overlay?: (page: number) => ReactNode
}

export const PageCarousel = observer(function PageCarousel({
  pageCount,
  autoPlayInterval,
  showPageIndicator,
  axis: turningAxis = 'x',
  page,
  onPage,
  className = '',
  children,
  overlay,
}: PageCarouselProps) {
  // Starts with the first page alone. The others, and the code that turns them, follow when the page around them has settled.
  const [isReady, setIsReady] = useState(false)
  useEffect(() => void pageSettled().then(() => setIsReady(true)), [])
  // An upward swipe scrolls the page around the carousel, so pages that don't turn by themselves are swiped sideways.
  const axis = autoPlayInterval && !prefersReducedMotion() ? turningAxis : 'x'
  const [viewport, carousel] = useEmblaCarousel({ axis, loop: true, watchDrag: axis === 'x' && pageCount > 1 })
  const last = useRef(page ?? 0)
  const [currentPage, setCurrentPage] = useState(last.current)
  useTurning(carousel, pageCount > 1 ? autoPlayInterval : undefined)
  useEffect(() => {
    if (!carousel) return
    const follow = () => {
      last.current = carousel.selectedScrollSnap()
      setCurrentPage(last.current)
      onPage?.(last.current)
    }
    // If pages are removed, the carousel also moves.
    carousel.on('select', follow).on('reInit', follow)
    return () => void carousel.off('select', follow).off('reInit', follow)
  }, [carousel, onPage])
  useEffect(() => {
    const targetPage = page ?? last.current
    if (carousel && targetPage < pageCount && targetPage !== carousel.selectedScrollSnap()) carousel.scrollTo(targetPage, true)
  }, [carousel, page, pageCount])
  if (!pageCount) return null
  const pageIndexes = isReady ? Array.from({ length: pageCount }, (_, index) => index) : [Math.min(currentPage, pageCount - 1)]
  return (
    <div ref={isReady ? viewport : undefined} className={`relative overflow-hidden ${className}`}>
      <div className={`flex h-full ${axis === 'x' ? 'touch-pan-y' : 'flex-col'}`}>
        {pageIndexes.map((index) => (
          <div key={index} className="relative h-full w-full shrink-0">
            {children(index)}
          </div>
        ))}
      </div>
      {showPageIndicator && pageCount > 1 && (
        <SlidingPageIndicator page={currentPage} count={pageCount} className="absolute bottom-6 left-1/2 -translate-x-1/2" />
      )}
      {overlay?.(currentPage)}
    </div>
  )
})
