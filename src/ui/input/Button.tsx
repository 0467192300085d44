import { type ReactNode, useRef } from 'react'
import { ThreeDotIndicator } from '~/ui/feedback/ThreeDotIndicator'
import { type FormIssue, showIssue } from './fields/FormValidation'

/**
 * The looks of buttons. A screen has one `primary` button, a black pill. `secondary` is a shade darker than its background.
 * `next` takes one thing in a list a step further, such as an order. `danger` is only for what can't be undone.
 */
const variants = {
  primary: 'bg-ink text-white',
  secondary: 'bg-ink/6 text-ink',
  outline: 'text-ink ring-1 ring-line ring-inset',
  next: 'text-ink ring-1 ring-ink ring-inset',
  danger: 'wakes bg-red text-white',
  text: 'text-slate',
}
const lookWithIssue = 'bg-ink/6 text-slate'

/** `small` and `tiny` buttons also take taps close to them. */
const sizes = {
  large: 'wakes h-48 px-[calc(22px/var(--text-scale,1))] text-16',
  medium: 'h-42 px-20 text-15',
  small: 'h-32 px-15 text-13 tap-margin-0/5',
  tiny: 'h-24 px-10 text-12 tap-margin-4/8',
}

export interface ButtonProps {
  variant?: keyof typeof variants
  size?: keyof typeof sizes
  /** Called on a tap. Further taps do nothing until its promise has settled. */
  onClick?: () => unknown
  busy?: boolean
  /**
   * What the user must do first. Until then the button is pale, and a tap shows what is missing. With `true`, `onClick` must do
   * that, as in a form with a `FormValidation`.
   */
  issue?: FormIssue | boolean
  /** Only if no tap can help, such as after the end of an auction. Otherwise use `issue`. */
  disabled?: boolean
  ariaLabel?: string
  className?: string
  children: ReactNode
}

export function Button({
  variant = 'primary',
  size = 'medium',
  onClick,
  busy,
  issue,
  disabled,
  ariaLabel,
  className = '',
  children,
}: ButtonProps) {
  const working = useRef(false)
  const press = async () => {
    if (busy || working.current) return
    if (typeof issue === 'object') return showIssue(issue)
    working.current = true
    try {
      await onClick?.()
    } finally {
      working.current = false
    }
  }
  return (
    <button
      className={`relative inline-flex shrink-0 items-center justify-center whitespace-nowrap rounded-full font-medium transition-opacity active:opacity-70 disabled:opacity-35 ${issue && !disabled ? lookWithIssue : variants[variant]} ${sizes[size]} ${className}`}
      disabled={disabled}
      aria-busy={busy}
      aria-disabled={busy || Boolean(issue) || undefined}
      aria-label={ariaLabel}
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
