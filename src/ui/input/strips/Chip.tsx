import { X } from 'lucide-react'
import type { ReactNode } from 'react'
import { isChosen, type Option, toggled } from '../choices/option'

interface ChipProps {
  /** Leave it out for a chip that isn't an option, such as an earlier search. */
  chosen?: boolean
  onClick: () => unknown
  onRemove?: () => unknown
  disabled?: boolean
  className?: string
  children: ReactNode
}

const chipClass =
  'relative inline-flex min-h-32 max-w-full min-w-0 shrink-0 items-center rounded-full bg-mist text-13 has-[>[aria-pressed=true]]:bg-white has-[>[aria-pressed=true]]:font-medium has-[>[aria-pressed=true]]:ring-[1.5px] has-[>[aria-pressed=true]]:ring-ink has-[>[aria-pressed=true]]:ring-inset'

export const Chip = ({ chosen, onClick, onRemove, disabled, className = '', children }: ChipProps) => (
  <span className={`${chipClass} ${disabled ? 'opacity-40' : ''} ${className}`}>
    <button
      className={`tap-margin-4/5 min-w-0 flex-1 self-stretch rounded-full pl-12 active:opacity-60 ${onRemove ? 'pr-4' : 'pr-12'}`}
      aria-pressed={chosen}
      disabled={disabled}
      onClick={() => onClick()}
    >
      <span className="block truncate">{children}</span>
    </button>
    {onRemove && (
      <button
        className="tap-margin-4/5 grid w-24 shrink-0 place-items-center self-stretch pr-6 text-ash before:left-0 active:opacity-50"
        aria-label={typeof children === 'string' ? `移除${children}` : '移除'}
        onClick={() => onRemove()}
      >
        <X size={13} />
      </button>
    )}
  </span>
)

interface ChipsProps<Value> {
  options: readonly Option<Value>[]
  /** With `single`, there is at most one, and a second tap removes it. */
  values: Value[]
  onChange: (values: Value[]) => void
  single?: boolean
  /** The number of equally wide chips in a row, or fewer if the texts are long. By default, chips are as wide as their texts. */
  columns?: number
  ariaLabel?: string
}

export function Chips<Value extends string | number>({
  options,
  values,
  onChange,
  single,
  columns,
  ariaLabel,
}: ChipsProps<Value>) {
  const toggle = (value: Value) => onChange(toggled(values, value, single))
  return (
    <fieldset
      className={columns ? 'grid gap-8 text-center' : 'flex min-w-0 flex-wrap gap-8'}
      style={columns ? { gridTemplateColumns: equalColumns(columns, options) } : undefined}
      aria-label={ariaLabel}
    >
      {options.map(({ value, label }) => (
        <Chip key={value} chosen={isChosen(values, value, single)} onClick={() => toggle(value)}>
          {label}
        </Chip>
      ))}
    </fieldset>
  )
}

function equalColumns(max: number, options: readonly Option<unknown>[]) {
  const longest = Math.max(...options.map(({ label }) => String(label).length))
  return `repeat(auto-fill, minmax(max(var(--text-13) * ${longest} + 26px, (100% - ${(max - 1) * 8}px) / ${max}), 1fr))`
}
