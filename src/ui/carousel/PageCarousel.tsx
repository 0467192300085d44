import useEmblaCarousel, { type UseEmblaCarouselType } from 'embla-carousel-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { pageSettled } from '~/device/idle'
import { prefersReducedMotion } from '~/ui/list/smoothScroll'
import { AutoPlay } from './AutoPlay'
import { SlidingPageIndicator } from './SlidingPageIndicator'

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
  const interval = prefersReducedMotion() ? undefined : autoPlayInterval
  // An upward swipe scrolls the page around the carousel, so pages that don't turn by themselves are swiped sideways.
  const axis = interval ? turningAxis : 'x'
  const [viewport, carousel] = useEmblaCarousel({ axis, loop: true, watchDrag: axis === 'x' && pageCount > 1 })
  const currentPage = useCurrentPage(carousel, { pageCount, page, onPage })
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
      {carousel && interval && pageCount > 1 && <AutoPlay carousel={carousel} interval={interval} />}
    </div>
  )
})

/** Turns the carousel to the wanted page, and returns the one that it shows. */
function useCurrentPage(
  carousel: UseEmblaCarouselType[1],
  { pageCount, page, onPage }: Pick<PageCarouselProps, 'pageCount' | 'page' | 'onPage'>,
) {
  const [currentPage, setCurrentPage] = useState(page ?? 0)
  useEffect(() => {
    if (!carousel) return
    const follow = () => {
      const selectedPage = carousel.selectedScrollSnap()
      setCurrentPage(selectedPage)
      onPage?.(selectedPage)
    }
    // If pages are removed, the carousel also moves.
    carousel.on('select', follow).on('reInit', follow)
    return () => void carousel.off('select', follow).off('reInit', follow)
  }, [carousel, onPage])
  const turnToWantedPage = useEffectEvent(() => {
    const wantedPage = page ?? currentPage
    if (carousel && wantedPage < pageCount && wantedPage !== carousel.selectedScrollSnap()) carousel.scrollTo(wantedPage, true)
  })
  useEffect(() => turnToWantedPage(), [carousel, page, pageCount])
  return currentPage
}
