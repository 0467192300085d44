import type { CSSProperties, MouseEvent, PointerEvent, ReactNode } from 'react'

interface TappableProps {
  onClick?: () => unknown
  className?: string
  style?: CSSProperties
  children: ReactNode
}

/** Elements in a `Tappable` that take taps themselves, and groups of them, so that a tap between two buttons does nothing. */
const nestedTargets = 'a, button:not([data-tappable-label]), input, textarea, select, label, fieldset, [tabindex], .tappable'

let press: PointerEvent | undefined

const notePress = (event: PointerEvent) => {
  press = event
}

/** Whether the mouse has moved since it was pressed, such as to select text. The keyboard's clicks have no `detail`. */
const isDrag = ({ clientX, clientY, detail }: MouseEvent) =>
  detail > 0 && press?.pointerType === 'mouse' && Math.hypot(clientX - press.clientX, clientY - press.clientY) > 10

/**
 * A row or card that can be tapped anywhere. Buttons, links and fields in it work by themselves. Its `TappableLabel` names it,
 * and makes it work with the keyboard and screen readers. `tapped:` styles it while it is touched.
 */
export const Tappable = ({ onClick, className = '', style, children }: TappableProps) => {
  const tap = (event: MouseEvent) => {
    if ((event.target as Element).closest(nestedTargets) === event.currentTarget && !isDrag(event)) onClick?.()
  }
  return onClick ? (
    // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: the keyboard has the `TappableLabel`, whose clicks arrive here too
    <div className={`tappable relative cursor-pointer ${className}`} style={style} onPointerDown={notePress} onClick={tap}>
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
  isTappable: boolean
  /** Whether the thing that the `Tappable` shows is chosen. */
  pressed?: boolean
  /** Must include the visible text. */
  ariaLabel?: string
  /** Ids of the elements that name the `Tappable`, including this one. */
  labelledBy?: string
  describedBy?: string
  className?: string
  children: ReactNode
}

export const TappableLabel = ({
  isTappable,
  pressed,
  ariaLabel,
  labelledBy,
  describedBy,
  className = '',
  children,
}: TappableLabelProps) =>
  isTappable ? (
    <button
      data-tappable-label
      className={`max-w-full text-left ${className}`}
      aria-pressed={pressed}
      aria-label={ariaLabel}
      aria-labelledby={labelledBy}
      aria-describedby={describedBy}
    >
      {children}
    </button>
  ) : (
    <span className={className}>{children}</span>
  )
