import './blink.css'
import { useCallback, useEffect, useState } from 'react'

const twice = 1200

/**
 * Points for a moment at what was overlooked: while it does so, whatever is still missing has the class `blink`. The time ends it, since
 * the animation of something that is ticked meanwhile never does.
 */
export function useBlink(): [isPointing: boolean, point: () => void] {
  const [isPointing, setIsPointing] = useState(false)
  useEffect(() => {
    if (!isPointing) return
    const end = setTimeout(() => setIsPointing(false), twice)
    return () => clearTimeout(end)
  }, [isPointing])
  return [isPointing, useCallback(() => setIsPointing(true), [])]
}
