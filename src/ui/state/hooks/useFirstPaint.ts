import { startTransition, useEffect, useState } from 'react'
import { idle } from '~/device/idle'

/** Turns `true` once the first part of a page is on the screen, when `settled` resolves, so that the rest can be rendered. */
export function useFirstPaint(untilReady = idle) {
  const [hasPainted, setHasPainted] = useState(false)
  useEffect(() => void untilReady().then(() => startTransition(() => setHasPainted(true))), [untilReady])
  return hasPainted
}
