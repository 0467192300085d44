import { CircleX } from 'lucide-react'
import { type ComponentProps, type FocusEvent, type ReactNode, useId, useLayoutEffect, useRef } from 'react'
import { useDirty } from './Form'
import { FieldNotes, type FieldProps, fieldAround, fieldLabel, fieldLine, inputMarks } from './field'
import { growWithText } from './growWithText'
import { onEnter } from './onEnter'
import { TextInput } from './TextInput'

interface TextFieldProps
  extends FieldProps,
    Pick<ComponentProps<'input'>, 'type' | 'inputMode' | 'autoComplete' | 'autoFocus' | 'enterKeyHint'> {
  value: string
  onChange: (text: string) => void
  ariaLabel?: string
  placeholder?: string
  maxLength?: number
  counter?: boolean
  multiline?: boolean
  end?: ReactNode
  onSubmit?: () => void
  onFocus?: (event: FocusEvent<HTMLInputElement>) => void
  onBlur?: () => void
}

export function TextField(props: TextFieldProps) {
  const { value, onChange, variant, label, error, className, ...more } = props
  const { ariaLabel, counter, multiline, end, onSubmit, ...native } = more
  const id = useId()
  useDirty(id, value)
  const field = useRef<HTMLInputElement>(null)
  useLayoutEffect(() => growWithText(field.current))
  const clear = () => {
    onChange('')
    field.current?.focus()
  }
  return (
    <div className={fieldAround({ variant, className })}>
      <div className={`group ${fieldLine({ variant, error })}`}>
        {label && (
          <label className={fieldLabel({ variant })} htmlFor={id}>
            {label}
          </label>
        )}
        <TextInput
          ref={field}
          id={id}
          className="field-sizing-content max-h-200 min-h-24 w-0 min-w-96 flex-1 resize-none self-center bg-transparent py-12 leading-24 outline-none placeholder:text-slate disabled:text-ash"
          value={value}
          onChange={onChange}
          multiline={multiline}
          onKeyDown={multiline ? undefined : onEnter(onSubmit)}
          aria-label={ariaLabel ?? label}
          {...inputMarks(`${id}-error`, error)}
          {...native}
        />
        {value && !multiline && !end && !native.disabled && (
          <button
            className="-mx-10 hidden size-40 shrink-0 place-items-center text-ash/70 group-focus-within:grid"
            aria-label="清空"
            // Tab leads to the next field. The keyboard has Backspace to clear this one.
            tabIndex={-1}
            // Keeps the focus in the field, and the caret in its place.
            onMouseDown={(event) => event.preventDefault()}
            onClick={clear}
          >
            <CircleX size={16} />
          </button>
        )}
        {end && <span className="ml-auto py-6">{end}</span>}
      </div>
      <FieldNotes id={`${id}-error`} variant={variant} label={label} error={error}>
        {counter && (
          <output className="ml-auto text-slate tabular-nums">
            {value.length}/{native.maxLength}
          </output>
        )}
      </FieldNotes>
    </div>
  )
}
