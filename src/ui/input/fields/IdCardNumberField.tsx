import { type ComponentProps, useState } from 'react'
import { flushSync } from 'react-dom'
import { maskIdCardNumber } from '~/ui/text/maskIdCardNumber'
import { TextField } from './TextField'

type Props = Omit<ComponentProps<typeof TextField>, 'onFocus' | 'onBlur' | 'autoComplete'>

/** For the number of an identity card. It can be read in full only while it is written. */
export function IdCardNumberField(props: Props) {
  const [isOpen, open] = useState(false)
  return (
    <TextField
      {...props}
      value={isOpen ? props.value : maskIdCardNumber(props.value)}
      autoComplete="off"
      // Opening the keyboard replaces the element, and with it the selected text, so the selection is made anew.
      onFocus={({ target }) => {
        flushSync(() => open(true))
        target.select()
      }}
      onBlur={() => open(false)}
    />
  )
}
