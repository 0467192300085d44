import type { ReactNode } from 'react'
import { layers } from '~/navigation/layers'
import { announce } from '~/ui/feedback/feedback'
import { rowLine } from '~/ui/layout/rows/Rows'
import { smoothScrollIntoView } from '~/ui/list/smoothScroll'

export const errorBorder = (error: ReactNode) => (error ? 'ring-1 ring-red ring-inset' : '')

/** `beside` aligns the notes of a field with its text, after the label. The label's letters are larger than the notes'. */
const variants = {
  box: { line: 'rounded-12 bg-mist px-12', label: 'min-w-[4em]', notes: 'mt-4 px-12', beside: 'pl-[calc(22px+5em)]' },
  inside: { line: '', label: '', notes: 'mt-4', beside: '' },
  row: { line: 'px-15 py-1', label: 'min-w-[5.4em]', notes: '-mt-6 px-15 pb-10', beside: 'pl-[calc(25px+6.75em)]' },
}

export interface FieldProps {
  /** `box`: the field has its own box. `inside`: it shares one. `row`: it is one of several `Rows`. */
  variant?: keyof typeof variants
  label?: string
  error?: ReactNode
  disabled?: boolean
  className?: string
}

export const fieldAround = ({ variant, className = '' }: FieldProps) => `${variant === 'row' ? rowLine : ''} ${className}`

export const fieldLine = ({ variant = 'box', error }: FieldProps) =>
  `flex w-full flex-wrap items-center gap-x-10 text-left text-15 ${variants[variant].line} ${variant === 'box' ? errorBorder(error) : ''}`

/** Marks the control of a field that has an error, so that `focusIssue` finds it. */
export const errorMark = ({ error }: FieldProps) => ({ 'data-wrong': error ? '' : undefined })

export const inputMarks = (id: string, error: ReactNode) => ({
  'aria-invalid': !!error,
  'aria-describedby': id,
  ...errorMark({ error }),
})

/**
 * Leads the user to what is missing: the parts of the page whose `data-section` is `name`, which blink. If a field there shows an
 * error, or there are no such parts, the first such field gets the focus instead.
 */
export function focusIssue(name = '') {
  if (!layers.top?.frame) return
  const focused = document.activeElement
  requestAnimationFrame(() => {
    const { frame } = layers.top ?? {}
    const parts = [...(frame?.querySelectorAll(`[data-section="${CSS.escape(name)}"]`) ?? [])]
    const field = (parts[0] ?? frame)?.querySelector<HTMLElement>('[data-wrong]')
    // Screen readers say an error when its field gets the focus, but not if the field had it before.
    if (field && field === focused) announce(errorOf(field))
    // By itself, the browser would leave the field behind the bottom bar.
    field?.focus({ preventScroll: true })
    if (field) return smoothScrollIntoView(field)
    smoothScrollIntoView(parts[0])
    for (const part of parts) {
      blink(part, 'color')
      for (const box of part.querySelectorAll('.check-box:not(:checked)')) blink(box, 'borderColor')
    }
  })
}

const blink = (element: Element, property: 'color' | 'borderColor') =>
  element.animate([{}, { [property]: 'var(--color-red)' }, {}], { duration: 600, iterations: 2 })

const errorOf = (field: HTMLElement) => document.getElementById(field.getAttribute('aria-describedby') ?? '')?.textContent ?? ''

export const fieldLabel = ({ variant = 'box' }: FieldProps) => `shrink-0 self-start py-12 leading-24 ${variants[variant].label}`

/** Use their `id` as the field's `aria-describedby`. */
export const FieldNotes = ({
  id,
  variant = 'box',
  label,
  error,
  children,
}: FieldProps & { id: string; children?: ReactNode }) => (
  <div
    className={`hidden justify-between gap-10 text-12 leading-17 has-[:not(:empty)]:flex ${variants[variant].notes} ${label ? variants[variant].beside : ''}`}
  >
    <p className="text-red" id={id}>
      {error}
    </p>
    {children}
  </div>
)
