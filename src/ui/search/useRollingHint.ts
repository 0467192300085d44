import { useEffect, useState } from 'react'
import { foreground } from '~/device/foreground'
import { wantsStillness } from '~/ui/list/glide'

const pause = 3000

/**
 * What a search box hints at: the invitation first, then one word after the other while the page shows. A single word stays, and so does the invitation for those who want less motion.
 * `word` is the one to search for when the box is tapped. The words of another `site` begin anew.
 */
export function useRollingHint(words: readonly string[], invitation: string, site = '') {
  const [{ turn, of }, turnTo] = useState({ turn: 0, of: site })
  if (of !== site) turnTo({ turn: 0, of: site })
  const rests = (words.length < 2 && turn >= words.length) || wantsStillness()
  useEffect(() => {
    if (rests) return
    const timer = setInterval(() => foreground.isActive && turnTo((now) => ({ ...now, turn: now.turn + 1 })), pause)
    return () => clearInterval(timer)
  }, [rests, site])
  const word = turn ? words[(turn - 1) % words.length] : undefined
  return { text: word ?? invitation, word }
}
