import { observer } from 'mobx-react-lite'
import { type ComponentType, type ReactNode, useEffect, useState } from 'react'

/** The pieces of one `*.kit.tsx` file, each under the words that say what state it shows. */
type Specimens = Record<string, ReactNode | ComponentType>

const files = import.meta.glob<{ default: Specimens }>('../src/ui/**/*.kit.tsx')
const rooms = Object.entries(files).map(([path, load]) => ({
  name: path.replace('../src/ui/', '').replace('.kit.tsx', ''),
  load,
}))

/** The address names the room that is shown: `/kit/#text/Price`. Without one it tells what there is. */
export default observer(function Kit() {
  const [name, setName] = useState(decodeURIComponent(location.hash.slice(1)))
  useEffect(() => history.replaceState(history.state, '', `#${name}`), [name])
  return (
    <div className="scroller flex-1 overflow-y-auto bg-mist">
      <select
        aria-label="Room"
        className="m-15 h-40 max-w-[calc(100%-30px)] rounded-9 bg-white px-12"
        value={name}
        onChange={(event) => setName(event.target.value)}
      >
        <option value="">All rooms</option>
        {rooms.map((room) => (
          <option key={room.name}>{room.name}</option>
        ))}
      </select>
      {rooms.map((room) =>
        name ? (
          room.name === name && <Room key={room.name} {...room} />
        ) : (
          <Entry key={room.name} {...room} onClick={() => setName(room.name)} />
        ),
      )}
    </div>
  )
})

type RoomProps = (typeof rooms)[number]

function useSpecimens({ load }: RoomProps) {
  const [specimens, setSpecimens] = useState<[string, ReactNode | ComponentType][]>([])
  useEffect(() => void load().then((room) => setSpecimens(Object.entries(room.default))), [load])
  return specimens
}

const Room = (room: RoomProps) =>
  useSpecimens(room).map(([state, Specimen]) => (
    <section key={state} className="mb-15 bg-white p-15">
      <h2 className="mb-9 text-11 text-ash">{state}</h2>
      {typeof Specimen === 'function' ? <Specimen /> : Specimen}
    </section>
  ))

const Entry = ({ onClick, ...room }: RoomProps & { onClick: () => void }) => (
  <button className="mb-1 block w-full bg-white px-15 py-12 text-left" onClick={onClick}>
    {room.name}
    <small className="mt-4 block text-12 text-ash leading-17">
      {useSpecimens(room)
        .map(([state]) => state)
        .join(' · ')}
    </small>
  </button>
)
