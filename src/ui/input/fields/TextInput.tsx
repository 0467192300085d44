import { type ComponentProps, useState } from 'react'

/** The joiner in emoji (`\u200d`) isn't one of them. */
const invisibleLetters = /[\u200b\u202a-\u202e\u2060\ufeff]/g

interface TextInputProps extends Omit<ComponentProps<'input'>, 'value' | 'onChange'> {
  value: string
  onChange: (text: string, isComposing: boolean) => void
  multiline?: boolean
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
