import type { ReactNode } from 'react'

/** Screen readers don't mention that a price is struck through, so they say 原价 first. */
export const FormerPrice = ({ className = 'text-12', children }: { className?: string; children: ReactNode }) => (
  <s className={`text-slate tabular-nums decoration-1 ${className}`}>
    <span className="sr-only">原价</span>
    {children}
  </s>
)
