import type { ChoiceProps } from '../option'
import { useChosenInView } from './useChosenInView'

interface ChipStripProps<Value> extends ChoiceProps<Value> {
  /** For the main choice of a page. */
  large?: boolean
}

/** Chips side by side that scroll sideways, so that the chosen one is always in view. */
export function ChipStrip<Value extends string | number>({ options, value, onChange, name, large }: ChipStripProps<Value>) {
  const strip = useChosenInView<HTMLFieldSetElement>(value, options.length)
  return (
    <fieldset
      ref={strip}
      className="relative flex min-w-0 shrink-0 gap-8 overflow-x-auto px-15 py-5 [scrollbar-width:none]"
      aria-label={name}
    >
      {options.map((option) => (
        <button
          key={option.value}
          className={`relative shrink-0 rounded-full bg-mist transition-colors before:absolute before:-inset-x-4 before:-inset-y-5 disabled:opacity-40 aria-pressed:bg-ink aria-pressed:text-white ${large ? 'h-35 min-w-90 px-15 text-15' : 'h-30 px-14 text-13 text-slate aria-pressed:font-medium'}`}
          aria-pressed={option.value === value}
          disabled={option.disabled}
          onClick={() => onChange(option.value)}
        >
          {option.label}
        </button>
      ))}
    </fieldset>
  )
}
