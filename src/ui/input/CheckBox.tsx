import type { ReactNode } from 'react'
import './checkBox.css'

interface CheckBoxProps {
  checked: boolean
  onChange?: (checked: boolean) => void
  disabled?: boolean
  mixed?: boolean
  ariaLabel?: string
  children?: ReactNode
}

/** The browser's own checkbox, which reacts at once, even among hundreds. */
export function CheckBox({ checked, onChange, disabled, mixed, ariaLabel, children }: CheckBoxProps) {
  const box = (
    <input
      type="checkbox"
      ref={(input) => {
        if (input) input.indeterminate = Boolean(mixed)
      }}
      className="check-box tap-margin-12 size-20 shrink-0 cursor-pointer appearance-none rounded-full border-rim border-[1.5px] checked:border-ink checked:bg-ink indeterminate:border-ink indeterminate:bg-ink disabled:bg-line disabled:checked:border-rim disabled:checked:bg-rim"
      checked={checked}
      onChange={({ target }) => onChange?.(target.checked)}
      disabled={disabled}
      aria-label={ariaLabel}
    />
  )
  if (!children) return box
  return (
    // biome-ignore lint/a11y/noLabelWithoutControl: it holds the box
    <label className="flex min-h-40 items-center gap-8">
      {box}
      <span className="min-w-0">{children}</span>
    </label>
  )
}
