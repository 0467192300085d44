import type { ReactNode } from 'react'

interface GridTableProps {
  /** The first row is the head. */
  rows: ReactNode[][]
  /** The colour of the lines, and anything else about the whole. */
  className?: string
  headClassName?: string
  rowClassName?: string
}

/** A small table with lines around all its cells, and columns of one width. */
export const GridTable = ({ rows, className = 'border-line', headClassName = 'bg-mist', rowClassName = '' }: GridTableProps) => (
  <table className={`w-full table-fixed border-collapse text-center text-12 ${className}`}>
    <tbody className="border-inherit">
      {rows.map((cells, row) => {
        const Cell = row ? 'td' : 'th'
        return (
          <tr key={row} className={`border-inherit ${row ? rowClassName : headClassName}`}>
            {cells.map((cell, column) => (
              <Cell key={column} className="h-33 break-words border border-inherit px-6 py-8 font-normal">
                {cell}
              </Cell>
            ))}
          </tr>
        )
      })}
    </tbody>
  </table>
)
