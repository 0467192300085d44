import { startTransition, useEffect, useState } from 'react'
import { idle } from '~/device/idle'

/** Turns true once what was drawn first stands on the screen, which `stands` tells. The rest can follow then. */
export function useFirstDrawn(stands = idle) {
  const [isFirstDrawn, setFirstDrawn] = useState(false)
  useEffect(() => void stands().then(() => startTransition(() => setFirstDrawn(true))), [stands])
  return isFirstDrawn
}
