import { Checkbox } from '@base-ui/react/checkbox'
import { Check, Minus } from 'lucide-react'
import type { ReactNode } from 'react'

interface CheckBoxProps {
  checked: boolean
  onChange?: (checked: boolean) => void
  disabled?: boolean
  /** Some of what it stands for is chosen, some not. */
  mixed?: boolean
  /** What it chooses, for a screen reader, where no text beside it says so. */
  name?: string
  /** The text beside it, which can be tapped too. */
  children?: ReactNode
}

/** A round box with a tick. */
export function CheckBox({ checked, onChange, disabled, mixed, name, children }: CheckBoxProps) {
  const box = (
    <Checkbox.Root
      className="relative grid size-20 shrink-0 cursor-pointer place-items-center rounded-full border-[1.5px] border-[#ccc] text-white transition-colors duration-150 before:absolute before:-inset-10 data-disabled:bg-line data-checked:border-ink data-checked:bg-ink data-indeterminate:border-ink data-indeterminate:bg-ink data-disabled:data-checked:border-[#ccc] data-disabled:data-checked:bg-[#ccc]"
      checked={checked}
      indeterminate={mixed}
      onCheckedChange={onChange}
      disabled={disabled}
      aria-label={name}
    >
      <Checkbox.Indicator>{mixed ? <Minus size={13} strokeWidth={3} /> : <Check size={13} strokeWidth={3} />}</Checkbox.Indicator>
    </Checkbox.Root>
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
