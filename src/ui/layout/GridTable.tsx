import type { ReactNode } from 'react'

interface GridTableProps {
  /** Class of the lines' colour. */
  lines?: string
  className?: string
  /** Rows (`tr`). */
  children: ReactNode
}

/** A small table with thin lines around every cell. */
export const GridTable = ({ lines = 'border-line', className = '', children }: GridTableProps) => (
  <table
    className={`w-full border-collapse text-center text-12 [&_*]:border-inherit [&_:is(td,th)]:border [&_:is(td,th)]:p-8 ${lines} ${className}`}
  >
    <tbody>{children}</tbody>
  </table>
)
