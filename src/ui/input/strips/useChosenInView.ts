import { useEffect, useRef } from 'react'
import { glideToMiddle } from '~/ui/list/glide'

/** Scrolls a strip so that its chosen button or tab is in view. */
export function useChosenInView<Strip extends HTMLElement>(chosen: unknown, count: number) {
  const strip = useRef<Strip>(null)
  useEffect(() => {
    const option = strip.current?.querySelector<HTMLElement>('[aria-pressed=true], [aria-selected=true]')
    if (strip.current && option) glideToMiddle(strip.current, option)
  }, [chosen, count])
  return strip
}
