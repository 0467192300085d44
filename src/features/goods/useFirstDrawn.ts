import { startTransition, useEffect, useState } from 'react'
import { idle } from '~/device/idle'

/** Turns true once what was drawn first stands on the screen. The rest can follow then. */
export function useFirstDrawn() {
  const [isFirstDrawn, setFirstDrawn] = useState(false)
  useEffect(() => void idle().then(() => startTransition(() => setFirstDrawn(true))), [])
  return isFirstDrawn
}
