import { useState } from 'react'
import { Art } from './Art'
import type { ArtTable } from './drawing'
import { firstScreen } from './firstScreen'

const tables = import.meta.glob<ArtTable>('./tables/**/*.tsx', { import: 'default', eager: true })

function Gallery({ table }: { table: ArtTable }) {
  const [dark, setDark] = useState(false)
  return (
    <button
      className={`flex flex-wrap items-end gap-12 p-6 text-left ${dark ? 'bg-slate text-white' : ''}`}
      onClick={() => setDark(!dark)}
    >
      {Object.keys(table).map((name) => (
        <span key={name} className="text-12">
          <Art name={name} className="max-w-full" />
          {name.split('/').at(-1)?.replace('.png', '')}
        </span>
      ))}
    </button>
  )
}

export default {
  firstScreen: <Gallery table={firstScreen} />,
  ...Object.fromEntries(
    Object.entries(tables).map(([path, table]) => [path.replace('./tables/', ''), <Gallery key={path} table={table} />]),
  ),
  'Art: a name without a picture': <Art name="assets/none/such.png" className="size-60" />,
}
