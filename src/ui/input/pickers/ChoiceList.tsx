import { Check } from 'lucide-react'
import type { ReactNode } from 'react'
import type { ChoiceProps } from '../choices/option'

interface ChoiceListProps<Value> extends ChoiceProps<Value> {
  pictureOf?: (value: Value) => ReactNode
}

/** For up to six options. */
export const ChoiceList = <Value extends string | number>({
  options,
  value,
  onChange,
  ariaLabel,
  pictureOf,
}: ChoiceListProps<Value>) => (
  <ul className="px-15" aria-label={ariaLabel}>
    {options.map((option) => (
      <li key={option.value} className="border-line border-t first:border-t-0">
        <button
          className="flex min-h-50 w-full items-center gap-12 py-8 text-left text-15 active:opacity-60 aria-pressed:font-semibold"
          aria-pressed={option.value === value}
          onClick={() => onChange(option.value)}
        >
          {pictureOf?.(option.value)}
          <span className="min-w-0 flex-1">{option.label}</span>
          {option.value === value && <Check size={20} className="shrink-0" aria-hidden />}
        </button>
      </li>
    ))}
  </ul>
)
