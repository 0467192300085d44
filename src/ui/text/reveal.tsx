import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'
import { flushSync } from 'react-dom'

interface Steps {
  count: number
  /** Milliseconds between two steps. */
  interval: number
  /** Milliseconds before the first interval. */
  delay?: number
  onStep?: (index: number) => void
  /** Called once, an interval after the last step; at once when there is none. */
  onFinished?: () => void
}

/** Counts from 0 to `count`. It rests while its page is covered, and goes on from there. */
function useSteps({ count, interval, delay = 0, onStep, onFinished }: Steps) {
  const [steps, setSteps] = useState(0)
  const [isFinished, setIsFinished] = useState(false)
  const advance = useEffectEvent(() => {
    if (steps < count) {
      // Whoever hears of a step may scroll to what it shows.
      flushSync(() => setSteps(steps + 1))
      onStep?.(steps)
    } else {
      setIsFinished(true)
      onFinished?.()
    }
  })
  useEffect(() => {
    if (isFinished) return
    const wait = count < 1 ? 0 : steps ? interval : delay + interval
    const timer = setTimeout(advance, wait)
    return () => clearTimeout(timer)
  }, [steps, count, interval, delay, isFinished])
  return isFinished ? count : steps
}

interface TypewriterTextProps {
  text: string
  className?: string
  /** Milliseconds for each character. */
  interval?: number
  onFinished?: () => void
}

/** Types a text out, character by character. */
export function TypewriterText({ text, className, interval = 10, onFinished }: TypewriterTextProps) {
  const shown = useSteps({ count: text.length, interval, onFinished })
  return <span className={className}>{text.slice(0, shown)}</span>
}

interface StaggeredRevealProps extends Omit<Steps, 'interval' | 'onStep'> {
  interval?: number
  /** Hears the index of the item that has just appeared. */
  onShown?: (index: number) => void
  children: (index: number) => ReactNode
}

/** Lets the items of a list appear one after another. With another count it begins anew. */
export const StaggeredReveal = (props: StaggeredRevealProps) => <Reveal key={props.count} {...props} />

function Reveal({ interval = 500, onShown, children, ...steps }: StaggeredRevealProps) {
  const shown = useSteps({ ...steps, interval, onStep: onShown })
  return Array.from({ length: shown }, (_, index) => (
    <div key={index} className="fade-in">
      {children(index)}
    </div>
  ))
}
