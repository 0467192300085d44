import type { ComponentProps } from 'react'

interface PageProps extends ComponentProps<'div'> {
  /** Class of the colour behind everything. */
  ground?: string
}

/** Scrolls what it holds. A `TitleBar` at its start and a `BottomBar` at its end stay in place. */
export const Page = ({ ground = 'bg-white', className = '', ...rest }: PageProps) => (
  <div
    className={`relative flex min-h-0 flex-1 flex-col overflow-y-auto overscroll-none not-has-[>footer]:pb-[env(safe-area-inset-bottom)] [:where(&>*)]:shrink-0 ${ground} ${className}`}
    {...rest}
  />
)
