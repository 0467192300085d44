import { Radio as BaseRadio } from '@base-ui/react/radio'
import { RadioGroup } from '@base-ui/react/radio-group'
import { Check } from 'lucide-react'
import type { MouseEvent, ReactNode } from 'react'

interface RadiosProps<Value> {
  value?: Value
  onChange: (value: Value) => void
  /** Also calls `onChange` for a tap on the chosen option. */
  callsAgain?: boolean
  ariaLabel: string
  className?: string
  /** The name by which `FormValidation` finds this group. */
  'data-section'?: string
  children: ReactNode
}

export const Radios = <Value,>({ value, onChange, callsAgain, ariaLabel, ...groupProps }: RadiosProps<Value>) => (
  <RadioGroup
    {...groupProps}
    value={value ?? null}
    onValueChange={(chosen) => onChange(chosen as Value)}
    onClick={(event) => callsAgain && value !== undefined && isOnChosen(event) && onChange(value)}
    aria-label={ariaLabel}
  />
)

/** Whether a tap was on the chosen option, and not on nested `Radios`. */
const isOnChosen = ({ target, currentTarget }: MouseEvent) =>
  target instanceof Element &&
  target.closest('[role=radiogroup]') === currentTarget &&
  Boolean(target.closest('label')?.querySelector('[role=radio][data-checked]'))

interface RadioProps {
  value: unknown
  /** Makes the option look disabled. `onChange` is still called, and can say why. */
  isClosed?: boolean
}

/** Put it beside the text: in a `Row` as `control`, or in a `label`. */
export const Radio = ({ value, isClosed }: RadioProps) => (
  <BaseRadio.Root
    className="tap-margin-12 grid size-20 shrink-0 cursor-pointer place-items-center rounded-full border-[1.5px] border-rim text-white transition-colors duration-150 data-checked:border-ink data-checked:bg-ink aria-disabled:opacity-40"
    value={value}
    aria-disabled={isClosed || undefined}
  >
    <BaseRadio.Indicator>
      <Check size={13} strokeWidth={3} />
    </BaseRadio.Indicator>
  </BaseRadio.Root>
)
