import { useEffect, useState } from 'react'
import { foreground } from '~/device/foreground'
import { prefersReducedMotion } from '~/ui/list/smoothScroll'

const pause = 3000

/** `word` is what a tap on the box searches for. A new `site` starts the hints again. */
export function useRollingHint(words: readonly string[], invitation: string, site = '') {
  const [{ turn, of }, turnTo] = useState({ turn: 0, of: site })
  if (of !== site) turnTo({ turn: 0, of: site })
  const rests = (words.length < 2 && turn >= words.length) || prefersReducedMotion()
  useEffect(() => {
    if (rests) return
    const timer = setInterval(() => foreground.isActive && turnTo((state) => ({ ...state, turn: state.turn + 1 })), pause)
    return () => clearInterval(timer)
  }, [rests, site])
  const word = turn ? words[(turn - 1) % words.length] : undefined
  return { text: word ?? invitation, word }
}
