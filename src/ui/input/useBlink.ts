import './blink.css'
import { useCallback, useEffect, useState } from 'react'

const twice = 1200

/**
 * Points for a moment at the fields that the user has overlooked, by the class `blink`. A timer ends that: the end of an animation can't,
 * since a field that is filled in meanwhile loses it.
 */
export function useBlink(): [isPointing: boolean, point: () => void] {
  // Counts the taps, so that another one starts the timer anew.
  const [taps, setTaps] = useState(0)
  useEffect(() => {
    if (!taps) return
    const end = setTimeout(() => setTaps(0), twice)
    return () => clearTimeout(end)
  }, [taps])
  return [taps > 0, useCallback(() => setTaps((taps) => taps + 1), [])]
}
