import { useEffect, useRef } from 'react'
import { announce } from '~/ui/feedback/feedback'

/** In milliseconds. Faster content is there before a screen reader has said the page's name. */
const longWait = 1000

export function useLoadedAnnouncement(isLoaded: boolean) {
  const startedAt = useRef(0)
  useEffect(() => {
    if (!isLoaded) startedAt.current = performance.now()
    else if (startedAt.current && performance.now() - startedAt.current > longWait) announce('加载完成')
  }, [isLoaded])
}
