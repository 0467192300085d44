import { observer } from 'mobx-react-lite'
import { usePageState } from '~/navigation/LayersView'
import { Page } from '~/ui/layout/Page'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { AllPages } from './AllPages'

export default observer(function AllPagesPage() {
  const { groups } = usePageState(() => new AllPages())
  return (
    <Page background="bg-ground">
      <TitleBar title="所有页面" />
      {groups.map(({ name, entries }) => (
        <section key={name}>
          <h2 className="px-24 pt-20 text-13 text-ash">{name}</h2>
          <Section>
            <Rows>
              {entries.map((entry) => (
                <Row key={entry.name} label={entry.name} onClick={entry.open} />
              ))}
            </Rows>
          </Section>
        </section>
      ))}
    </Page>
  )
})
