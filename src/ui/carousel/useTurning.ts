import type { UseEmblaCarouselType } from 'embla-carousel-react'
import { useEffect } from 'react'
import { observeVisibility } from '~/device/observeVisibility'
import { prefersReducedMotion } from '~/ui/list/smoothScroll'

/** Pauses while the carousel is partly out of view, touched, or focused by the keyboard. */
export function useTurning(carousel: UseEmblaCarouselType[1], interval: number | undefined) {
  useEffect(() => {
    if (!carousel || !interval || prefersReducedMotion()) return
    const root = carousel.rootNode()
    const listening = new AbortController()
    const { signal } = listening
    let isInView = false
    let isTouched = false
    let timer: ReturnType<typeof setInterval> | undefined
    const turn = () => {
      if (!root.querySelector(':focus-visible')) carousel.scrollNext()
    }
    const restartTimer = () => {
      clearInterval(timer)
      const mayTurn = isInView && !isTouched && !document.hidden
      if (mayTurn) timer = setInterval(turn, interval)
    }
    const setTouched = (isDown: boolean) => {
      if (isDown === isTouched) return
      isTouched = isDown
      restartTimer()
    }
    const stopObserving = observeVisibility(
      root,
      ({ intersectionRatio }) => {
        isInView = intersectionRatio > 0.98
        restartTimer()
      },
      { threshold: 0.99 },
    )
    document.addEventListener('visibilitychange', restartTimer, { signal })
    root.addEventListener('pointerdown', () => setTouched(true), { signal })
    for (const end of ['pointerup', 'pointercancel']) document.addEventListener(end, () => setTouched(false), { signal })
    return () => {
      clearInterval(timer)
      stopObserving()
      listening.abort()
    }
  }, [carousel, interval])
}
