import { useEffect, useRef, useState } from 'react'
import { now } from '~/device/clock'

/** A stopwatch that started when it was first drawn: 3.27 */
export function SecondsCountText() {
  const [start] = useState(now)
  const text = useRef<HTMLSpanElement>(null)
  useEffect(() => {
    let frame = 0
    const write = () => {
      if (text.current) text.current.textContent = ((now() - start) / 1000).toFixed(2)
      frame = requestAnimationFrame(write)
    }
    write()
    return () => cancelAnimationFrame(frame)
  }, [start])
  return <span ref={text} className="tabular-nums" />
}
