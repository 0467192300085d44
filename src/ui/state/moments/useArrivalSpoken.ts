import { useEffect, useRef } from 'react'
import { speak } from '~/ui/feedback/feedback'

/** In milliseconds. What comes sooner is there when the name of its page has been read out. */
const long = 1000

/** Says that the wait is over, to those who can't see it. */
export function useArrivalSpoken(isThere: boolean) {
  const since = useRef(0)
  useEffect(() => {
    if (!isThere) since.current = performance.now()
    else if (since.current && performance.now() - since.current > long) speak('加载完成')
  }, [isThere])
}
