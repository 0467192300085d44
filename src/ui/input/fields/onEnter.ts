import type { KeyboardEvent } from 'react'

/**
 * For a field's `onKeyDown`: calls `act` on the Enter key, unless that only ends a word in an input method. In Safari, only the
 * key code 229 tells the two apart.
 */
export const onEnter = (act?: () => unknown) => (event: KeyboardEvent) => {
  if (event.key === 'Enter' && event.keyCode !== 229) act?.()
}
