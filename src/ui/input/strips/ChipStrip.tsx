import type { ChoiceProps } from '../choices/option'
import { Chip } from './Chip'
import { useScrollToChosen } from './useScrollToChosen'

export function ChipStrip<Value extends string | number>({ options, value, onChange, ariaLabel }: ChoiceProps<Value>) {
  const strip = useScrollToChosen<HTMLFieldSetElement>(value, options.length)
  return (
    <fieldset
      ref={strip}
      className="relative flex min-w-0 shrink-0 gap-8 sideways fades-at-start px-15 py-5"
      aria-label={ariaLabel}
    >
      {options.map((option) => (
        <Chip key={option.value} chosen={option.value === value} onClick={() => onChange(option.value)}>
          {option.label}
        </Chip>
      ))}
    </fieldset>
  )
}
