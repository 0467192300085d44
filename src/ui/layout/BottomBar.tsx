import type { ReactNode } from 'react'

/** Stays at the bottom edge of a `Page` or a sheet, with what can be done there. */
export const BottomBar = ({ className = '', children }: { className?: string; children: ReactNode }) => (
  <footer className="sticky bottom-0 z-10 mt-auto shrink-0 border-line border-t bg-white pb-[env(safe-area-inset-bottom)]">
    <div className={`flex min-h-60 not-[.flex-col]:flex-wrap items-center gap-x-12 gap-y-9 px-15 py-9 ${className}`}>
      {children}
    </div>
  </footer>
)
