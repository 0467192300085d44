import { observer } from 'mobx-react-lite'
import { useEffect, useReducer } from 'react'
import { closeAiSockets } from '~/api/client/sockets'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { BackEnd } from './sections/BackEnd'
import { Jumps } from './sections/Jumps'
import { OtherApps } from './sections/OtherApps'
import { Samples } from './sections/Samples'
import { Switches } from './sections/Switches'
import { ChangeContext } from './useSettingChange'

export default observer(function DeveloperSettingsPage() {
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  // Closes the connections for searches, so that the next one goes to the chosen back end.
  useEffect(() => closeAiSockets, [])
  return (
    <ChangeContext value={redraw}>
      <Page background="bg-ground">
        <TitleBar title="开发设置" />
        <BackEnd />
        <Switches />
        <Jumps />
        <OtherApps />
        <Samples />
      </Page>
    </ChangeContext>
  )
})
