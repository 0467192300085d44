import type { ReactNode } from 'react'

/** A white card in a frame of frosted glass, on a coloured page. */
export const Framed = ({ className = '', children }: { className?: string; children: ReactNode }) => (
  <section className={`relative mx-15 rounded-[18px] border border-white/24 bg-white/12 p-6 ${className}`}>
    <div className="overflow-hidden rounded-12 bg-white">{children}</div>
  </section>
)
