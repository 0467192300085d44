import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { AnchorSection, AnchorSectionList } from './AnchorSectionList'
import { Anchors } from './Anchors'

const groups = [...'ABCDEFGH'].map((name, place) => ({ name, size: 2 + ((place * 5) % 7) }))

const Groups = observer(({ anchors }: { anchors: Anchors }) => (
  <div className="-mx-15 flex h-400">
    <nav className="w-80 bg-mist">
      {groups.map(({ name }) => (
        <button
          key={name}
          className={`block h-40 w-full ${name === anchors.selected ? 'bg-white font-semibold text-grape' : ''}`}
          onClick={() => anchors.choose(name)}
        >
          {name}
        </button>
      ))}
    </nav>
    <AnchorSectionList anchors={anchors}>
      {groups.map(({ name, size }) => (
        <AnchorSection key={name} name={name}>
          <h3 className="bg-fog px-15 py-6">{name}</h3>
          {Array.from({ length: size }, (_, place) => (
            <p key={place} className="border-line border-b px-15 py-12">
              {name} {place + 1}
            </p>
          ))}
        </AnchorSection>
      ))}
    </AnchorSectionList>
  </div>
))

export default {
  'AnchorSectionList: an index beside it': () => <Groups anchors={useState(() => new Anchors('A'))[0]} />,
}
