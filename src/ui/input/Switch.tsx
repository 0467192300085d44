import { Switch as BaseSwitch } from '@base-ui/react/switch'
import { useContext } from 'react'
import { SwitchWords } from './SwitchWords'

interface SwitchProps {
  checked: boolean
  onChange: (checked: boolean) => void
  disabled?: boolean
  /** Not needed in a row or label, whose text names the switch. */
  ariaLabel?: string
}

export function Switch({ checked, onChange, disabled, ariaLabel }: SwitchProps) {
  const words = useContext(SwitchWords)
  return (
    <BaseSwitch.Root
      className="tap-margin-0/7 h-26 w-46 shrink-0 cursor-pointer rounded-full bg-line p-2 transition-colors duration-200 data-checked:bg-ink data-disabled:opacity-40"
      checked={checked}
      onCheckedChange={onChange}
      disabled={disabled}
      {...(ariaLabel ? { 'aria-label': ariaLabel } : words)}
    >
      <BaseSwitch.Thumb className="block size-22 rounded-full bg-white shadow-sm transition-transform duration-200 data-checked:translate-x-20" />
    </BaseSwitch.Root>
  )
}
