import type { ReactNode } from 'react'

type Side = 'top' | 'right' | 'bottom' | 'left'

/** The shapes of the tail: a triangle that points to the side where it sticks out. */
const tails: Record<Side, string> = {
  top: 'polygon(50% 0, 100% 100%, 0 100%)',
  right: 'polygon(100% 50%, 0 100%, 0 0)',
  bottom: 'polygon(50% 100%, 0 0, 100% 0)',
  left: 'polygon(0 50%, 100% 0, 100% 100%)',
}

interface TipBubbleProps {
  /** The side of the bubble on which its tail sticks out. */
  tail: Side
  /** How far the tail's middle is from the left or upper corner, in pixels or as CSS says it. In the middle of the side when left out. */
  at?: number | string
  /** Classes for the bubble's ground, corners and inner space. */
  className?: string
  children: ReactNode
}

/** A hint in a bubble, whose tail points at the thing that the hint is about. */
export function TipBubble({ tail, at, className = 'rounded-9 bg-ink px-12 py-8 text-12 text-white', children }: TipBubbleProps) {
  const isUpright = tail === 'top' || tail === 'bottom'
  const along = isUpright ? 'left' : 'top'
  return (
    <span className={`relative block ${className}`}>
      <i
        className={`absolute bg-inherit ${isUpright ? '-translate-x-1/2 h-5 w-10' : '-translate-y-1/2 h-10 w-5'}`}
        style={{ clipPath: tails[tail], [tail]: -5, [along]: at ?? '50%' }}
      />
      {children}
    </span>
  )
}
