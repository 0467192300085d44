import './blink.css'
import { useCallback, useEffect, useState } from 'react'

const twice = 1200

/**
 * Points for a moment at what was overlooked: while it does so, whatever is still missing has the class `blink`. The time ends it, since
 * the animation of something that is ticked meanwhile never does.
 */
export function useBlink(): [isPointing: boolean, point: () => void] {
  // Counted, so that another tap begins the time anew.
  const [taps, setTaps] = useState(0)
  useEffect(() => {
    if (!taps) return
    const end = setTimeout(() => setTaps(0), twice)
    return () => clearTimeout(end)
  }, [taps])
  return [taps > 0, useCallback(() => setTaps((taps) => taps + 1), [])]
}
