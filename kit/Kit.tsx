import { type ComponentType, type ReactNode, useEffect, useState } from 'react'

/** The pieces of one `*.kit.tsx` file, each under the words that say what state it shows. */
export type Specimens = Record<string, ReactNode | ComponentType>

const rooms = import.meta.glob<{ default: Specimens }>('../src/ui/**/*.kit.tsx')
const nameOf = (path: string) => path.replace('../src/ui/', '').replace('.kit.tsx', '')

/** The address names the room that is shown: `/kit/#text/Price`. */
export default function Kit() {
  const [name, setName] = useState(decodeURIComponent(location.hash.slice(1)))
  const [specimens, setSpecimens] = useState<Specimens>({})
  useEffect(() => {
    const path = Object.keys(rooms).find((candidate) => nameOf(candidate) === name)
    if (path) rooms[path]?.().then((room) => setSpecimens(room.default))
    history.replaceState(history.state, '', `#${name}`)
  }, [name])
  return (
    <div className="flex-1 overflow-y-auto bg-mist">
      <select
        aria-label="Room"
        className="m-15 h-40 max-w-[calc(100%-30px)] rounded-9 bg-white px-12"
        value={name}
        onChange={(event) => setName(event.target.value)}
      >
        <option value="">Choose a room</option>
        {Object.keys(rooms).map((path) => (
          <option key={path}>{nameOf(path)}</option>
        ))}
      </select>
      {Object.entries(specimens).map(([state, Specimen]) => (
        <section key={`${name} ${state}`} className="mb-15 bg-white p-15">
          <h2 className="mb-9 text-11 text-ash">{state}</h2>
          {typeof Specimen === 'function' ? <Specimen /> : Specimen}
        </section>
      ))}
    </div>
  )
}
