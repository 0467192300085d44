import { startTransition, useEffect, useState } from 'react'
import { idle } from '~/device/idle'

/** Turns `true` once the first part of a page is on the screen, when `settled` resolves, so that the rest can be rendered. */
export function useFirstPaint(settled = idle) {
  const [hasPainted, setHasPainted] = useState(false)
  useEffect(() => void settled().then(() => startTransition(() => setHasPainted(true))), [settled])
  return hasPainted
}
