import { useEffect, useRef } from 'react'
import { announce } from '~/ui/feedback/feedback'

/** In milliseconds. Faster content is there before a screen reader has said the page's name. */
const longWait = 1000

export function useLoadedAnnouncement(isThere: boolean) {
  const since = useRef(0)
  useEffect(() => {
    if (!isThere) since.current = performance.now()
    else if (since.current && performance.now() - since.current > longWait) announce('加载完成')
  }, [isThere])
}
