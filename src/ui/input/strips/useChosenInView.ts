import { useEffect, useRef } from 'react'
import { glideToMiddle } from '~/ui/list/glide'

/** For a strip that scrolls: the button or tab in it that becomes the chosen one moves into view. */
export function useChosenInView<Strip extends HTMLElement>(chosen: unknown, count: number) {
  const strip = useRef<Strip>(null)
  useEffect(() => {
    const option = strip.current?.querySelector<HTMLElement>('[aria-pressed=true], [aria-selected=true]')
    if (strip.current && option) glideToMiddle(strip.current, option)
  }, [chosen, count])
  return strip
}
