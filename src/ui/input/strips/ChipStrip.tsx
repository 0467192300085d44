import type { ChoiceProps } from '../choices/option'
import { Chip } from './Chip'
import { useChosenInView } from './useChosenInView'

interface ChipStripProps<Value> extends ChoiceProps<Value> {
  /** For the main choice of a page. */
  large?: boolean
}

/** Chips side by side that scroll sideways, so that the chosen one is always in view. */
export function ChipStrip<Value extends string | number>({ options, value, onChange, name, large }: ChipStripProps<Value>) {
  const strip = useChosenInView<HTMLFieldSetElement>(value, options.length)
  return (
    <fieldset ref={strip} className="relative flex min-w-0 shrink-0 gap-8 sideways px-15 py-5" aria-label={name}>
      {options.map((option) => (
        <Chip
          key={option.value}
          className={large ? 'h-36 min-w-90 text-center text-15' : ''}
          chosen={option.value === value}
          disabled={option.disabled}
          onClick={() => onChange(option.value)}
        >
          {option.label}
        </Chip>
      ))}
    </fieldset>
  )
}
