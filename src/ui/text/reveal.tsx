import { type ReactNode, useEffect, useEffectEvent, useState } from 'react'

interface Steps {
  count: number
  /** Called once all steps are done, or at once if there are none. */
  onFinished?: () => void
}

/** `interval` is in milliseconds. Pauses while the page is covered. */
function useSteps({ count, onFinished }: Steps, interval: number) {
  const [steps, setSteps] = useState(0)
  const [isFinished, setIsFinished] = useState(false)
  const advance = useEffectEvent(() => {
    if (steps < count) return setSteps(steps + 1)
    setIsFinished(true)
    onFinished?.()
  })
  useEffect(() => {
    if (isFinished) return
    const timer = setTimeout(advance, count < 1 ? 0 : interval)
    return () => clearTimeout(timer)
  }, [steps, count, interval, isFinished])
  return isFinished ? count : steps
}

export function TypewriterText({ text, onFinished }: { text: string; onFinished?: () => void }) {
  const visibleCount = useSteps({ count: text.length, onFinished }, 10)
  return text.slice(0, visibleCount)
}

interface StaggeredRevealProps extends Steps {
  children: (index: number) => ReactNode
}

export const StaggeredReveal = (props: StaggeredRevealProps) => <Reveal key={props.count} {...props} />

function Reveal({ children, ...steps }: StaggeredRevealProps) {
  const visibleCount = useSteps(steps, 500)
  return Array.from({ length: visibleCount }, (_, index) => (
    <div key={index} className="fade-in">
      {children(index)}
    </div>
  ))
}
