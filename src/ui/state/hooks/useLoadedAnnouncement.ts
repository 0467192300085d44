import { useEffect, useRef } from 'react'
import { announce } from '~/ui/feedback/feedback'

/** In milliseconds: content that arrives sooner is there by the time that a screen reader has said the name of the page. */
const long = 1000

/** Has a screen reader say that the content has arrived, if that took long. */
export function useLoadedAnnouncement(isThere: boolean) {
  const since = useRef(0)
  useEffect(() => {
    if (!isThere) since.current = performance.now()
    else if (since.current && performance.now() - since.current > long) announce('加载完成')
  }, [isThere])
}
