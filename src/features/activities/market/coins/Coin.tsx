import { type ReactNode, useEffect, useRef, useState } from 'react'
import { prefersReducedMotion } from '~/ui/list/smoothScroll'
import { groupDigits } from '~/ui/text/price/amounts'

export const Coin = ({ className = 'size-[1em]' }: { className?: string }) => (
  <svg viewBox="0 0 24 24" className={`inline-block shrink-0 ${className}`} role="img" aria-label="柚子币">
    <circle cx="12" cy="13" r="11" fill="#e08a00" />
    <circle cx="12" cy="12" r="11" fill="#ffc629" />
    <circle cx="12" cy="12" r="8.6" fill="#fff4c9" />
    {[0, 60, 120, 180, 240, 300].map((angle) => (
      <path
        key={angle}
        d="M12 10.6 9.9 5.9a6.8 6.8 0 0 1 4.2 0z"
        fill="#ffae12"
        stroke="#ffae12"
        strokeLinejoin="round"
        transform={`rotate(${angle} 12 12)`}
      />
    ))}
  </svg>
)

interface CoinsProps {
  /** "-" if the price isn't known. */
  amount: ReactNode
  className?: string
}

export const Coins = ({ amount, className = 'text-16' }: CoinsProps) => (
  <span
    className={`inline-flex items-center gap-3 whitespace-nowrap font-digit font-semibold tabular-nums leading-none ${className}`}
  >
    {typeof amount === 'number' || typeof amount === 'string' ? groupDigits(amount) : amount}
    <Coin />
  </span>
)

const countingTime = 600

export function CountedNumber({ value }: { value: number }) {
  const [displayedValue, setDisplayedValue] = useState(value)
  const from = useRef(value)
  useEffect(() => {
    const [start, startedAt] = [from.current, performance.now()]
    if (start === value) return
    let frame = 0
    const count = (time: number) => {
      const part = prefersReducedMotion() ? 1 : Math.min(1, Math.max(0, time - startedAt) / countingTime)
      from.current = Math.round(start + (value - start) * (1 - (1 - part) ** 3))
      setDisplayedValue(from.current)
      if (part < 1) frame = requestAnimationFrame(count)
    }
    frame = requestAnimationFrame(count)
    return () => cancelAnimationFrame(frame)
  }, [value])
  return groupDigits(displayedValue)
}
