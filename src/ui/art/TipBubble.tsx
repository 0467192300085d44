import type { ReactNode } from 'react'

type Side = 'top' | 'right' | 'bottom' | 'left'

const triangles: Record<Side, string> = {
  top: 'polygon(50% 0, 100% 100%, 0 100%)',
  right: 'polygon(100% 50%, 0 100%, 0 0)',
  bottom: 'polygon(50% 100%, 0 0, 100% 0)',
  left: 'polygon(0 50%, 100% 0, 100% 100%)',
}

interface TipBubbleProps {
  tail: Side
  /** The tail's distance from the left or upper corner, in pixels or as a CSS length. By default, the middle of the side. */
  at?: number | string
  className?: string
  children: ReactNode
}

export function TipBubble({ tail, at, className = 'rounded-9 bg-ink px-12 py-8 text-12 text-white', children }: TipBubbleProps) {
  const isUpright = tail === 'top' || tail === 'bottom'
  const along = isUpright ? 'left' : 'top'
  return (
    <span className={`relative block ${className}`}>
      <i
        className={`absolute bg-inherit ${isUpright ? '-translate-x-1/2 h-5 w-10' : '-translate-y-1/2 h-10 w-5'}`}
        style={{ clipPath: triangles[tail], [tail]: -5, [along]: at ?? '50%' }}
      />
      {children}
    </span>
  )
}
