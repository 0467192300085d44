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
    let inView = false
    let touched = false
    let timer: ReturnType<typeof setInterval> | undefined
    const turn = () => {
      if (!root.querySelector(':focus-visible')) carousel.scrollNext()
    }
    const settle = () => {
      clearInterval(timer)
      if (inView && !touched && !document.hidden) timer = setInterval(turn, interval)
    }
    const touch = ({ type }: Event) => {
      const wasTouched = touched
      touched = type === 'pointerdown'
      if (touched !== wasTouched) settle()
    }
    const unfollow = observeVisibility(
      root,
      ({ intersectionRatio }) => {
        inView = intersectionRatio > 0.98
        settle()
      },
      { threshold: 0.99 },
    )
    document.addEventListener('visibilitychange', settle, { signal })
    root.addEventListener('pointerdown', touch, { signal })
    for (const end of ['pointerup', 'pointercancel']) document.addEventListener(end, touch, { signal })
    return () => {
      clearInterval(timer)
      unfollow()
      listening.abort()
    }
  }, [carousel, interval])
}
