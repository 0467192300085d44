import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { page } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { Tabs } from '~/ui/input/strips/Tabs'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { AnchorSection, AnchorSectionList, AnchorsProvider } from './AnchorSectionList'
import { Anchors } from './Anchors'

const groups = [...'ABCDEFGH'].map((name, index) => ({ name, size: 2 + ((index * 5) % 7) }))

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
          <h3 className="bg-mist px-15 py-6">{name}</h3>
          {Array.from({ length: size }, (_, index) => (
            <p key={index} className="border-line border-b px-15 py-12">
              {name} {index + 1}
            </p>
          ))}
        </AnchorSection>
      ))}
    </AnchorSectionList>
  </div>
))

const openTabbedPage = page(async () => ({
  default: observer(() => {
    const [anchors] = useState(() => new Anchors({ selected: 'A' }))
    const tabs = groups.slice(0, 4).map(({ name }) => ({ value: name, label: name }))
    return (
      <AnchorsProvider value={anchors}>
        <Page>
          <TitleBar title="商品详情" transparent>
            <Tabs fullWidth options={tabs} value={anchors.selected} onChange={anchors.choose} />
          </TitleBar>
          {tabs.map(({ value }) => (
            <AnchorSection key={value} name={value} className="h-600 border-line border-b bg-mist px-15 pt-100">
              {value}
            </AnchorSection>
          ))}
        </Page>
      </AnchorsProvider>
    )
  }),
}))

export default {
  'AnchorSectionList: an index that goes both ways': () => <Groups anchors={useState(() => new Anchors())[0]} />,
  'AnchorsProvider, AnchorSection: tabs of a page': <Button onClick={() => openTabbedPage()}>打开</Button>,
  'AnchorSectionList: an index that only leads': () => (
    <Groups anchors={useState(() => new Anchors({ selected: 'C', follows: false }))[0]} />
  ),
}
