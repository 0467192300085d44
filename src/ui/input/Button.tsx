import { type ReactNode, useRef } from 'react'
import { ThreeDotIndicator } from '~/ui/feedback/ThreeDotIndicator'
import { type FormIssue, showIssue } from './fields/FormValidation'

/**
 * The looks of buttons. A screen has one `primary` button, a black pill; `secondary` ones are a shade darker than their ground. `next`
 * moves one of many things on, such as an order in a list. `danger` is only for what can't be undone.
 */
const looks = {
  primary: 'bg-ink text-white',
  secondary: 'bg-ink/6 text-ink',
  outline: 'text-ink ring-1 ring-line ring-inset',
  next: 'text-ink ring-1 ring-ink ring-inset',
  danger: 'bg-red text-white',
  text: 'text-slate',
}
/** The look of a button that isn't ready, whatever it looks like then. */
const notYet = 'bg-ink/6 text-slate'

/** The sizes of buttons. `small` and `tiny` ones also take taps a little beside them. */
const sizes = {
  large: 'h-48 px-[calc(22px/var(--text-scale,1))] text-16',
  medium: 'h-42 px-20 text-15',
  small: 'h-32 px-15 text-13 before:absolute before:inset-x-0 before:-inset-y-5',
  tiny: 'h-24 px-10 text-12 before:absolute before:-inset-x-4 before:-inset-y-8',
}

interface ButtonProps {
  look?: keyof typeof looks
  size?: keyof typeof sizes
  /** What a tap does. While the promise that it answers runs, further taps do nothing. */
  onClick?: () => unknown
  /** The button shows that it is working, and refuses further taps. */
  busy?: boolean
  /**
   * What the user must do first. Until then the button is pale, and a tap asks for that and leads there. With `true`, `onClick` itself
   * does so, as in a form that has an `FormValidation`.
   */
  issue?: FormIssue | boolean
  /** A tap can't help, such as after the end of an auction. For what the user can mend, there is `lack`. */
  disabled?: boolean
  /** What the button does, for a screen reader, where its content doesn't say so. */
  name?: string
  className?: string
  children: ReactNode
}

export function Button({
  look = 'primary',
  size = 'medium',
  onClick,
  busy,
  issue: lack,
  disabled,
  name,
  className = '',
  children,
}: ButtonProps) {
  const working = useRef(false)
  const press = async () => {
    if (busy || working.current) return
    if (typeof lack === 'object') return showIssue(lack)
    working.current = true
    try {
      await onClick?.()
    } finally {
      working.current = false
    }
  }
  return (
    <button
      className={`relative inline-flex shrink-0 items-center justify-center whitespace-nowrap rounded-full font-medium transition-opacity active:opacity-70 disabled:opacity-35 ${lack && !disabled ? notYet : looks[look]} ${sizes[size]} ${className}`}
      disabled={disabled}
      aria-busy={busy}
      aria-disabled={busy || Boolean(lack) || undefined}
      aria-label={name}
      onClick={press}
    >
      <span className={`inline-flex items-center gap-6 ${busy ? 'opacity-0' : ''}`}>{children}</span>
      {busy && (
        <span className="absolute [&_i]:bg-current!">
          <ThreeDotIndicator />
        </span>
      )}
    </button>
  )
}
