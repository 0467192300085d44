import { observer } from 'mobx-react-lite'
import { usePageState } from '~/navigation/LayersView'
import { Card } from '~/ui/layout/Card'
import { Page } from '~/ui/layout/Page'
import { Row, Rows } from '~/ui/layout/Rows'
import { TitleBar } from '~/ui/layout/TitleBar'
import { Doors } from './Doors'

const DoorsPage = observer(function DoorsPage() {
  const { rooms } = usePageState(() => new Doors())
  return (
    <Page ground="bg-mist">
      <TitleBar title="所有页面" />
      {rooms.map(({ name, doors }) => (
        <section key={name}>
          <h2 className="px-24 pt-20 text-13 text-ash">{name}</h2>
          <Card>
            <Rows>
              {doors.map((door) => (
                <Row key={door.name} label={door.name} onClick={door.open} />
              ))}
            </Rows>
          </Card>
        </section>
      ))}
    </Page>
  )
})
export default DoorsPage
