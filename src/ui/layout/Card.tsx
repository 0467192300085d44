import type { ReactNode } from 'react'

interface CardProps {
  /** Classes of the space around it. */
  place?: string
  className?: string
  children: ReactNode
}

/** A white box with round corners. One that holds `Rows` leaves its inner space to them. */
export const Card = ({ place = 'mx-12 mt-12 last:mb-12 has-[+footer]:mb-12', className = '', children }: CardProps) => (
  <div className={`overflow-hidden rounded-12 bg-white p-15 has-[>.rows]:p-0 ${place} ${className}`}>{children}</div>
)
