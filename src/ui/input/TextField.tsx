import { CircleX } from 'lucide-react'
import { type ComponentProps, type ReactNode, useId, useRef } from 'react'

const looks = {
  box: 'min-h-48 rounded-9 bg-mist px-12',
  line: 'min-h-60 border-line border-b',
}

interface TextFieldProps
  extends Pick<ComponentProps<'input'>, 'type' | 'inputMode' | 'autoComplete' | 'autoFocus' | 'enterKeyHint'> {
  value: string
  onChange: (text: string) => void
  /** In a box of its own, or with a line under it. */
  look?: keyof typeof looks
  /** The word before the field. */
  label?: ReactNode
  /** What belongs in it, for a screen reader, where no label says so. */
  name?: string
  placeholder?: string
  /** The most letters it takes; with `counter` it shows how many there are. */
  maxLength?: number
  counter?: boolean
  /** Says under the field what is wrong with it. */
  error?: ReactNode
  /** Several lines, growing with the text. */
  multiline?: boolean
  disabled?: boolean
  /** At the right end, such as a button that sends a code. */
  end?: ReactNode
  /** The enter key. */
  onSubmit?: () => void
  className?: string
}

export function TextField(props: TextFieldProps) {
  const { value, onChange, look = 'box', label, name, counter, error, ...more } = props
  const { multiline, disabled, end, onSubmit, className = '', ...native } = more
  const id = useId()
  const field = useRef<HTMLInputElement & HTMLTextAreaElement>(null)
  const Field = multiline ? 'textarea' : 'input'
  const clear = () => {
    onChange('')
    field.current?.focus()
  }
  return (
    <div className={className}>
      <div className={`group flex items-center gap-10 ring-inset ${looks[look]} ${error ? 'ring-1 ring-red' : ''}`}>
        {label && (
          <label className="min-w-60 shrink-0 text-15" htmlFor={id}>
            {label}
          </label>
        )}
        <Field
          ref={field}
          id={id}
          className="field-sizing-content max-h-200 min-h-24 w-0 min-w-0 flex-1 resize-none self-center bg-transparent py-12 text-15 outline-none placeholder:text-ash disabled:text-ash"
          value={value}
          onChange={(event) => onChange(event.target.value)}
          // With 229 the key ends a word that an input method composes. Safari tells that in no other way.
          onKeyDown={({ key, keyCode }) => key === 'Enter' && keyCode !== 229 && !multiline && onSubmit?.()}
          disabled={disabled}
          aria-label={name}
          aria-invalid={!!error}
          aria-describedby={`${id}-error`}
          {...native}
        />
        {value && !multiline && !disabled && (
          <button
            className="-mx-10 hidden size-40 shrink-0 place-items-center text-ash/70 group-focus-within:grid"
            aria-label="清空"
            // The field keeps the focus, and this its place.
            onMouseDown={(event) => event.preventDefault()}
            onClick={clear}
          >
            <CircleX size={16} />
          </button>
        )}
        {end}
      </div>
      <div className="flex justify-between gap-10 px-12 text-12 leading-17">
        <p className="mt-4 text-red empty:hidden" id={`${id}-error`} role="alert">
          {error}
        </p>
        {counter && (
          <output className="mt-4 ml-auto text-ash tabular-nums">
            {value.length}/{native.maxLength}
          </output>
        )}
      </div>
    </div>
  )
}
