import { useEffect, useRef, useState } from 'react'
import { stopwatch } from '~/device/clock'

export function SecondsCountText() {
  const [passed] = useState(stopwatch)
  const text = useRef<HTMLSpanElement>(null)
  useEffect(() => {
    let frame = 0
    const write = () => {
      if (text.current) text.current.textContent = (passed() / 1000).toFixed(2)
      frame = requestAnimationFrame(write)
    }
    write()
    return () => cancelAnimationFrame(frame)
  }, [passed])
  return <span ref={text} className="tabular-nums" />
}
