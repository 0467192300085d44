import type { UseEmblaCarouselType } from 'embla-carousel-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { foreground } from '~/device/foreground'
import { observeVisibility } from '~/device/observeVisibility'

interface AutoPlayProps {
  carousel: NonNullable<UseEmblaCarouselType[1]>
  /** In milliseconds. */
  interval: number
}

/** Turns the pages of a carousel, but not while it is partly out of view, touched, or focused by the keyboard. */
export const AutoPlay = observer(function AutoPlay({ carousel, interval }: AutoPlayProps) {
  const root = carousel.rootNode()
  const isInFullView = useIsInFullView(root)
  const isTouched = useIsTouched(root)
  const mayTurn = isInFullView && !isTouched && foreground.isActive
  useEffect(() => {
    if (!mayTurn) return
    const timer = setInterval(() => {
      if (!root.querySelector(':focus-visible')) carousel.scrollNext()
    }, interval)
    return () => clearInterval(timer)
  }, [mayTurn, root, carousel, interval])
  return null
})

function useIsInFullView(element: Element) {
  const [isInFullView, setIsInFullView] = useState(false)
  useEffect(
    () => observeVisibility(element, ({ intersectionRatio }) => setIsInFullView(intersectionRatio > 0.98), { threshold: 0.99 }),
    [element],
  )
  return isInFullView
}

function useIsTouched(element: HTMLElement) {
  const [isTouched, setIsTouched] = useState(false)
  useEffect(() => {
    const listening = new AbortController()
    const { signal } = listening
    element.addEventListener('pointerdown', () => setIsTouched(true), { signal })
    // The finger may leave the element before it is lifted.
    for (const end of ['pointerup', 'pointercancel']) document.addEventListener(end, () => setIsTouched(false), { signal })
    return () => listening.abort()
  }, [element])
  return isTouched
}
