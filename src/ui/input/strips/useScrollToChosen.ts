import { useEffect, useRef } from 'react'
import { smoothScrollToMiddle } from '~/ui/list/smoothScroll'

export function useScrollToChosen<Strip extends HTMLElement>(chosen: unknown, count: number) {
  const strip = useRef<Strip>(null)
  useEffect(() => {
    const option = strip.current?.querySelector<HTMLElement>('[aria-pressed=true], [aria-selected=true]')
    if (strip.current && option) smoothScrollToMiddle(strip.current, option)
  }, [chosen, count])
  return strip
}
