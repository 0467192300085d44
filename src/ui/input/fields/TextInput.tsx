import { type ComponentProps, useState } from 'react'
import { jsonToString } from '~/api/client/read'
import { useUnsentInput } from '../unsentInput'

/** The joiner in emoji (`\u200d`) isn't one of them. */
const invisibleLetters = /[\u200b\u202a-\u202e\u2060\ufeff]/g

interface TextInputProps extends Omit<ComponentProps<'input'>, 'value' | 'onChange'> {
  value: string
  onChange: (text: string, isComposing: boolean) => void
  multiline?: boolean
  /** If set, the phone never stores the text: `off` for searches and identity numbers, others for what the browser fills in. */
  autoComplete?: string
}

/**
 * The part of every field in which the user types. While an input method composes a word, it shows the word as typed: if the
 * app corrected it, the browser would insert it again.
 */
export function TextInput({ value, onChange, multiline, maxLength = 1000, ...native }: TextInputProps) {
  const [composedText, setComposedText] = useState<string>()
  const change = (text: string, isComposing: boolean) => {
    setComposedText(isComposing ? text : undefined)
    onChange(text.replace(invisibleLetters, ''), isComposing)
  }
  const name = native['aria-label'] ?? native.placeholder
  // Numbers are soon typed again, and a bid that returned by itself might be paid.
  const isStored = !native.autoComplete && native.inputMode !== 'numeric'
  useUnsentInput(isStored ? name : undefined, value, (json) => onChange(jsonToString(json), false))
  const Field = (multiline ? 'textarea' : 'input') as 'input'
  return (
    <Field
      {...native}
      {...(multiline && { rows: 1 })}
      maxLength={maxLength}
      value={composedText ?? value}
      onChange={({ target, nativeEvent }) => change(target.value, (nativeEvent as InputEvent).isComposing)}
      onCompositionEnd={({ currentTarget }) => change(currentTarget.value, false)}
    />
  )
}
