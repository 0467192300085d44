import type { CSSProperties, MouseEvent, ReactNode } from 'react'

interface TappableProps {
  /** What a tap does. Left out for a box that only shows something. */
  onClick?: () => unknown
  className?: string
  style?: CSSProperties
  children: ReactNode
}

/** Elements in a `Tappable` that take taps themselves, and the groups that hold them, so that a tap between two buttons does nothing. */
const held = 'a, button:not([data-tappable-label]), input, textarea, select, label, fieldset, [tabindex], .tappable'

/**
 * A row or card that can be tapped anywhere, and holds other things to tap: buttons, links and fields in it work by themselves.
 * Its `TappableLabel` says what it is, and lets the keyboard and a screen reader tap it. `tapped:` styles it while a finger is on it.
 */
export const Tappable = ({ onClick, className = '', style, children }: TappableProps) => {
  const tap = ({ target, currentTarget }: MouseEvent) => {
    if ((target as Element).closest(held) === currentTarget) onClick?.()
  }
  return onClick ? (
    // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: the keyboard has the `TappableLabel`, whose clicks arrive here too
    <div className={`tappable relative cursor-pointer ${className}`} style={style} onClick={tap}>
      {children}
    </div>
  ) : (
    <div className={`relative ${className}`} style={style}>
      {children}
    </div>
  )
}

interface TappableLabelProps {
  /** Whether the `Tappable` around can be tapped at all. */
  when: boolean
  /** Whether the thing that the `Tappable` stands for is chosen. */
  pressed?: boolean
  /** A longer name for a screen reader, which includes the visible words. */
  name?: string
  /** Ids of elements that name the `Tappable`, among them this one. */
  labelledBy?: string
  /** Ids of elements that a screen reader says after the name. */
  describedBy?: string
  className?: string
  children: ReactNode
}

/** Stands around the name of a `Tappable`, and lets the keyboard and a screen reader tap it. */
export const TappableLabel = ({ when, pressed, name, labelledBy, describedBy, className = '', children }: TappableLabelProps) =>
  when ? (
    <button
      data-tappable-label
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
