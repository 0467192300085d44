import { useState } from 'react'
import { Drawn } from './Art'
import type { ArtTable } from './drawing'
import { firstScreen } from './firstScreen'
import { tables } from './tables'

function Gallery({ table }: { table: ArtTable }) {
  const [dark, setDark] = useState(false)
  return (
    <button
      className={`flex flex-wrap items-end gap-12 p-6 text-left ${dark ? 'bg-slate text-white' : ''}`}
      onClick={() => setDark(!dark)}
    >
      {Object.entries(table).map(([name, drawing]) => (
        <span key={name} className="text-12">
          <Drawn drawing={drawing} className="max-w-full" />
          {name}
        </span>
      ))}
    </button>
  )
}

export default {
  firstScreen: <Gallery table={firstScreen} />,
  tables: <Gallery table={tables} />,
}
