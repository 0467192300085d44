import type { ReactNode } from 'react'
import { layers } from '~/navigation/layers'
import { rowLine } from '~/ui/layout/rows/Rows'
import { glideIntoView } from '~/ui/list/glide'

const looks = {
  box: { line: 'rounded-12 bg-mist px-12', wrong: 'ring-1 ring-red ring-inset', label: 'min-w-[4em]', notes: 'mt-4 px-12' },
  inside: { line: '', wrong: '', label: '', notes: 'mt-4' },
  row: { line: 'px-15 py-1', wrong: '', label: 'min-w-[5.4em]', notes: '-mt-6 px-15 pb-10' },
}

/** The props that all fields of a form have in common. */
export interface FieldProps {
  /** Whether the field stands in a box of its own, inside one that holds more, or is one of several `Rows`. */
  look?: keyof typeof looks
  /** The word before the field. */
  label?: ReactNode
  /** Says under the field what is wrong with the user's input. */
  error?: ReactNode
  disabled?: boolean
  className?: string
}

export const fieldAround = ({ look, className = '' }: FieldProps) => `${look === 'row' ? rowLine : ''} ${className}`

export const fieldLine = ({ look = 'box', error }: FieldProps) =>
  `flex w-full flex-wrap items-center gap-x-10 text-left text-15 ${looks[look].line} ${error ? looks[look].wrong : ''}`

/** Marks the control of a field that has an error, so that `focusWrongField` finds it. */
export const wrongMark = ({ error }: FieldProps) => ({ 'data-wrong': error ? '' : undefined })

/** What an input says of its error. The words for that stand in the `FieldNotes` with this id. */
export const inputMarks = (id: string, error: ReactNode) => ({
  'aria-invalid': !!error,
  'aria-describedby': id,
  ...wrongMark({ error }),
})

/** Moves the focus to the field that shows an error, even if the error was there before. */
export function focusWrongField() {
  const focus = () => {
    const field = layers.top?.frame?.querySelector<HTMLElement>('[data-wrong]')
    // By itself, the browser would leave the field behind the lower bar.
    field?.focus({ preventScroll: true })
    glideIntoView(field)
  }
  if (layers.top?.frame) requestAnimationFrame(focus)
}

/** Classes of a field's label. It stands beside the first line of a long text. */
export const fieldLabel = ({ look = 'box' }: FieldProps) => `shrink-0 self-start py-12 leading-24 ${looks[look].label}`

/** The error and other notes under a field. Their `id` is for the field's `aria-describedby`. */
export const FieldNotes = ({ id, look = 'box', error, children }: FieldProps & { id: string; children?: ReactNode }) => (
  <div className={`hidden justify-between gap-10 text-12 leading-17 has-[:not(:empty)]:flex ${looks[look].notes}`}>
    <p className="text-red" id={id} role="alert">
      {error}
    </p>
    {children}
  </div>
)
