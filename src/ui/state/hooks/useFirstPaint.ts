import { startTransition, useEffect, useState } from 'react'
import { idle } from '~/device/idle'

/** Turns `true` once the first part of a page is on the screen, when `stands` resolves, so that the rest can be rendered. */
export function useFirstPaint(stands = idle) {
  const [isFirstDrawn, setFirstDrawn] = useState(false)
  useEffect(() => void stands().then(() => startTransition(() => setFirstDrawn(true))), [stands])
  return isFirstDrawn
}
