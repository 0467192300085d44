import { type ReactNode, useId, useLayoutEffect, useRef, useState } from 'react'
import { HelpButton } from '~/ui/layout/facts/Fact'
import { groupDigits, parseWholeNumber } from '~/ui/text/price/amounts'
import { errorBorder, FieldNotes, type FieldProps, inputMarks } from './field'
import { TextInput } from './TextInput'

interface AmountFieldProps extends Pick<FieldProps, 'error'> {
  label: string
  onExplain?: () => unknown
  /** The amount in whole yen, as digits only. */
  value: string
  onChange: (value: string) => void
  placeholder?: string
  /** Which amounts are allowed: at first the placeholder, then below the field, where an error takes its place. */
  limit?: string
  /** Beside the limit, such as the amount in yuan. */
  equivalent?: ReactNode
  notes?: ReactNode
}

const maxDigits = 10
const digits = 'font-digit font-semibold text-30 tabular-nums'

export function AmountField(props: AmountFieldProps) {
  const { label, onExplain, value, onChange, limit, placeholder = limit, equivalent, notes, error } = props
  const id = useId()
  const field = useRef<HTMLInputElement>(null)
  const behindCaret = useRef<number>(undefined)
  /** Input methods show wide digits, which need more space. */
  const [composedText, setComposedText] = useState('')
  const change = (text: string, isComposing: boolean) => {
    setComposedText(isComposing ? text : '')
    if (!isComposing) behindCaret.current = parseWholeNumber(text.slice(field.current?.selectionStart ?? undefined)).length
    onChange(
      parseWholeNumber(text)
        .replace(/^0+(?=\d)/, '')
        .slice(0, maxDigits),
    )
  }
  // Typing moves the commas between the digits, so the caret returns to its place between two digits.
  useLayoutEffect(() => {
    if (!field.current || behindCaret.current === undefined) return
    const index = placeBefore(field.current.value, behindCaret.current)
    field.current.setSelectionRange(index, index)
    behindCaret.current = undefined
  })
  return (
    <section className={`rounded-12 bg-butter p-12 ${errorBorder(error)}`}>
      <h3 className="font-semibold text-16">
        {label}
        {onExplain && <HelpButton label={label} help={onExplain} />}
      </h3>
      <div className="group mt-6">
        <label className="flex min-w-0 items-baseline">
          {/*
          An invisible copy of the text makes the field as wide as its content, since Safari before 26.2 can't do that by itself.
        */}
          <span className="relative min-w-20 max-w-full">
            <span
              className={`invisible block whitespace-pre leading-44 ${value ? digits : 'text-16 group-focus-within:w-0'}`}
              aria-hidden
            >
              {composedText || groupDigits(value) || placeholder}
            </span>
            <TextInput
              ref={field}
              className={`absolute inset-y-0 left-0 w-[calc(100%+2px)] bg-transparent outline-none placeholder:font-normal placeholder:font-sans placeholder:text-16 placeholder:text-slate focus:placeholder:text-transparent ${digits}`}
              inputMode="numeric"
              aria-label={label}
              {...inputMarks(id, error)}
              placeholder={placeholder}
              value={groupDigits(value)}
              onChange={change}
            />
          </span>
          <span className={`ml-2 shrink-0 font-medium text-14 ${value ? '' : 'hidden group-focus-within:inline'}`}>日元</span>
        </label>
        {limit ? (
          <p className="mt-4 flex min-h-[1lh] justify-between gap-x-12 text-12 text-slate leading-17 tabular-nums">
            <span id={id} className={error ? 'text-red' : value ? '' : 'invisible group-focus-within:visible'}>
              {error ?? limit}
            </span>
            {!error && equivalent}
          </p>
        ) : (
          <FieldNotes id={id} variant="inside" error={error} />
        )}
      </div>
      {notes && (
        <p className="mt-4 flex min-h-[1lh] flex-wrap justify-between gap-x-12 text-12 text-slate tabular-nums">{notes}</p>
      )}
    </section>
  )
}

/**
 * Returns the position of the caret that has so many digits after it. It is never right after a comma, where the Backspace key
 * would do nothing.
 */
function placeBefore(text: string, digits: number) {
  let index = text.length
  for (let digitsLeft = digits; digitsLeft > 0 && index > 0; index--) if (text[index - 1] !== ',') digitsLeft--
  return text[index - 1] === ',' ? index - 1 : index
}
