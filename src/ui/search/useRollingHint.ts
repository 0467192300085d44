import { useEffect, useState } from 'react'
import { foreground } from '~/device/foreground'

const pause = 3000

/**
 * What a search box hints at: the invitation first, then one word after the other while the page shows. A single word stays.
 * `word` is the one to search for when the box is tapped.
 */
export function useRollingHint(words: readonly string[], invitation: string) {
  const [turn, setTurn] = useState(0)
  const rests = words.length < 2 && turn >= words.length
  useEffect(() => {
    if (rests) return
    const timer = setInterval(() => foreground.isActive && setTurn((before) => before + 1), pause)
    return () => clearInterval(timer)
  }, [rests])
  const word = turn ? words[(turn - 1) % words.length] : undefined
  return { text: word ?? invitation, word }
}
