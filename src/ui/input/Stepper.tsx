import { Minus, Plus } from 'lucide-react'

interface StepperProps {
  value: number
  /** Called with the number that the user wants. Pass the accepted one back as `value`. */
  onChange: (count: number) => void
  step?: number
  min?: number
  /** Leave it out if only the caller's `onChange` can check it. */
  max?: number
  /** Makes the stepper look disabled. `onChange` is still called, and can say why. */
  muted?: boolean
}

export function Stepper({ value, onChange, step = 1, min = 1, max = Number.POSITIVE_INFINITY, muted }: StepperProps) {
  const isLowest = value <= min
  const isHighest = value >= max
  const button = 'tap-margin-2/5 grid h-30 w-36 place-items-center bg-mist active:bg-line'
  const faded = (when?: boolean) => (when ? 'text-rim' : '')
  return (
    <fieldset className="inline-flex shrink-0 gap-1 text-ink" aria-label="数量" data-repeats>
      <button
        className={`rounded-l-6 ${button} ${faded(muted || isLowest)}`}
        aria-label="减少"
        disabled={isLowest}
        onClick={() => onChange(value - step)}
      >
        <Minus size={14} />
      </button>
      <output className="grid h-30 min-w-36 place-items-center bg-mist px-6 font-digit font-medium text-15 tabular-nums">
        {value}
      </output>
      <button
        className={`rounded-r-6 ${button} ${faded(muted || isHighest)}`}
        aria-label="增加"
        disabled={isHighest}
        onClick={() => onChange(value + step)}
      >
        <Plus size={14} />
      </button>
    </fieldset>
  )
}
