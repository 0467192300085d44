import type { UseEmblaCarouselType } from 'embla-carousel-react'
import { useEffect } from 'react'
import { wantsStillness } from '~/ui/list/glide'

/** Turns a carousel to its next page at each interval. It rests while it is not in full view, and starts anew after a touch. */
export function useTurning(carousel: UseEmblaCarouselType[1], interval: number | undefined) {
  useEffect(() => {
    if (!carousel || !interval) return
    let inView = false
    let touched = false
    let timer: ReturnType<typeof setInterval> | undefined
    const settle = () => {
      clearInterval(timer)
      if (inView && !touched && !document.hidden) timer = setInterval(() => carousel.scrollNext(wantsStillness()), interval)
    }
    const touch = (_: unknown, event: string) => {
      touched = event === 'pointerDown'
      settle()
    }
    const watcher = new IntersectionObserver(
      ([look]) => {
        inView = (look?.intersectionRatio ?? 0) > 0.98
        settle()
      },
      { threshold: 0.99 },
    )
    watcher.observe(carousel.rootNode())
    document.addEventListener('visibilitychange', settle)
    carousel.on('pointerDown', touch).on('pointerUp', touch)
    return () => {
      clearInterval(timer)
      watcher.disconnect()
      document.removeEventListener('visibilitychange', settle)
      carousel.off('pointerDown', touch).off('pointerUp', touch)
    }
  }, [carousel, interval])
}
