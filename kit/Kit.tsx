import { observer } from 'mobx-react-lite'
import { type ComponentType, type ReactNode, Suspense, use, useEffect, useState } from 'react'
import { loadOnce } from '~/device/loadOnce'

/** The components of one `*.kit.tsx` file, each by a description of its state. */
type Specimens = Record<string, ReactNode | ComponentType>

const files = import.meta.glob<{ default: Specimens }>('../src/ui/**/*.kit.tsx')
const groups = Object.entries(files).map(([path, load]) => ({
  name: path.replace('../src/ui/', '').replace('.kit.tsx', ''),
  load: loadOnce(load),
}))

/** The URL names the visible file: `/kit/#text/Price`. Without a name, lists all files. */
export default observer(function Kit() {
  const [name, setName] = useState(decodeURIComponent(location.hash.slice(1)))
  useEffect(() => history.replaceState(history.state, '', `#${name}`), [name])
  return (
    <div className="scroller flex-1 overflow-y-auto bg-mist">
      <select
        aria-label="File"
        className="m-15 h-40 max-w-[calc(100%-30px)] rounded-9 bg-white px-12"
        value={name}
        onChange={(event) => setName(event.target.value)}
      >
        <option value="">All files</option>
        {groups.map((group) => (
          <option key={group.name}>{group.name}</option>
        ))}
      </select>
      <Suspense>
        {groups.map((group) =>
          name ? (
            group.name === name && <Group key={group.name} {...group} />
          ) : (
            <Entry key={group.name} {...group} onClick={() => setName(group.name)} />
          ),
        )}
      </Suspense>
    </div>
  )
})

type GroupProps = (typeof groups)[number]

const Group = ({ load }: GroupProps) =>
  Object.entries(use(load()).default).map(([state, Specimen]) => (
    <section key={state} className="mb-15 bg-white p-15">
      <h2 className="mb-9 text-12 text-ash">{state}</h2>
      {typeof Specimen === 'function' ? <Specimen /> : Specimen}
    </section>
  ))

const Entry = ({ name, load, onClick }: GroupProps & { onClick: () => void }) => (
  <button className="mb-1 block w-full bg-white px-15 py-12 text-left" onClick={onClick}>
    {name}
    <small className="mt-4 block text-12 text-ash leading-17">{Object.keys(use(load()).default).join(' · ')}</small>
  </button>
)
