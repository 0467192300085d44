import type { CSSProperties, MouseEvent, ReactNode } from 'react'

interface TappableProps {
  /** Left out for a box that only shows something. */
  onClick?: () => unknown
  className?: string
  style?: CSSProperties
  children: ReactNode
}

/** What answers to taps by itself, and the room between buttons that belong together. */
const held = 'a, button:not([data-own-tap]), input, textarea, select, label, fieldset, [tabindex], .tappable'

/**
 * A row or card that can be tapped anywhere, and holds other things to tap: buttons, links and fields in it work by themselves.
 * Its `OwnTap` says what it is, and lets the keyboard and a screen reader tap it. `tapped:` styles it while a finger is on it.
 */
export const Tappable = ({ onClick, className = '', style, children }: TappableProps) => {
  const tap = ({ target, currentTarget }: MouseEvent) => {
    if ((target as Element).closest(held) === currentTarget) onClick?.()
  }
  return onClick ? (
    // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: the keyboard has the `OwnTap`, whose clicks arrive here too
    <div className={`tappable relative cursor-pointer ${className}`} style={style} onClick={tap}>
      {children}
    </div>
  ) : (
    <div className={`relative ${className}`} style={style}>
      {children}
    </div>
  )
}

interface OwnTapProps {
  /** Whether its `Tappable` can be tapped at all. */
  when: boolean
  /** Whether what it stands for is chosen. */
  pressed?: boolean
  /** Stands in for its words, for a screen reader: has them in it, and more. */
  name?: string
  /** Ids of what says more about it, its own name among them. */
  labelledBy?: string
  /** Ids of what is heard after its name. */
  describedBy?: string
  className?: string
  children: ReactNode
}

/** The name of a `Tappable`, somewhere in it. */
export const OwnTap = ({ when, pressed, name, labelledBy, describedBy, className = '', children }: OwnTapProps) =>
  when ? (
    <button
      data-own-tap
      className={`max-w-full text-left ${className}`}
      aria-pressed={pressed}
      aria-label={name}
      aria-labelledby={labelledBy}
      aria-describedby={describedBy}
    >
      {children}
    </button>
  ) : (
    <span className={className}>{children}</span>
  )
