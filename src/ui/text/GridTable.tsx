import type { ReactNode } from 'react'

export const GridTable = ({ rows }: { rows: ReactNode[][] }) => (
  <table className="w-full table-fixed border-collapse border-line text-center text-12">
    <tbody className="border-inherit">
      {rows.map((cells, row) => {
        const Cell = row ? 'td' : 'th'
        return (
          <tr key={row} className={`border-inherit ${row ? '' : 'bg-mist'}`}>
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
