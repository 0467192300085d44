import { type ComponentProps, useState } from 'react'
import { flushSync } from 'react-dom'
import { maskIdCardNumber } from '~/ui/text/maskIdCardNumber'
import { TextField } from './TextField'

type Props = Omit<ComponentProps<typeof TextField>, 'onFocus' | 'onBlur' | 'autoComplete'>

export function IdCardNumberField(props: Props) {
  const [isOpen, setIsOpen] = useState(false)
  return (
    <TextField
      {...props}
      value={isOpen ? props.value : maskIdCardNumber(props.value)}
      autoComplete="off"
      // Replacing the masked text removes the selection, so the text is selected again.
      onFocus={({ target }) => {
        flushSync(() => setIsOpen(true))
        target.select()
      }}
      onBlur={() => setIsOpen(false)}
    />
  )
}
