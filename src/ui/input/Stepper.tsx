import { Minus, Plus } from 'lucide-react'

interface StepperProps {
  value: number
  /** Receives the number that the user asks for. The owner decides, and passes the accepted number back as `value`. */
  onChange: (asked: number) => void
  step?: number
  min?: number
  /** The greatest number. Left out where only the owner knows it. */
  max?: number
  /** Draws the stepper as if nothing could be changed now. Taps still reach the owner, who says why not. */
  muted?: boolean
}

export function Stepper({ value, onChange, step = 1, min = 1, max = Number.POSITIVE_INFINITY, muted }: StepperProps) {
  const isLowest = value <= min
  const isHighest = value >= max
  const button =
    'relative grid h-30 w-36 place-items-center bg-mist before:absolute before:-inset-y-5 before:-inset-x-2 active:bg-line'
  const faded = (when?: boolean) => (when ? 'text-rim' : '')
  return (
    <fieldset className="inline-flex shrink-0 gap-1 text-ink" aria-label="数量">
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
