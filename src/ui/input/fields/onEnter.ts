import type { KeyboardEvent } from 'react'

/** For a field's `onKeyDown`: the enter key acts, unless it only ends a word that an input method composes. Safari tells that by 229 alone. */
export const onEnter = (act?: () => unknown) => (event: KeyboardEvent) => {
  if (event.key === 'Enter' && event.keyCode !== 229) act?.()
}
