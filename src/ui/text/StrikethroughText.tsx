import type { ReactNode } from 'react'

/** A price that no longer holds, struck through. */
export const StrikethroughText = ({ className = 'text-slate', children }: { className?: string; children: ReactNode }) => (
  <s className={`tabular-nums decoration-1 ${className}`}>{children}</s>
)
