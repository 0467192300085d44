import { createContext, useContext, useReducer } from 'react'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { BackEnd } from './sections/BackEnd'
import { Jumps } from './sections/Jumps'
import { OtherApps } from './sections/OtherApps'
import { Samples } from './sections/Samples'
import { Switches } from './sections/Switches'

const Changed = createContext(() => {})

/** Wraps what changes a setting: most of them are plain values, so the page is drawn anew afterwards. */
export function useChange() {
  const changed = useContext(Changed)
  return <Asked extends unknown[]>(act: (...asked: Asked) => unknown) =>
    async (...asked: Asked) => {
      await act(...asked)
      changed()
    }
}

export default function DeveloperSettingsPage() {
  const [, redraw] = useReducer((count: number) => count + 1, 0)
  return (
    <Changed value={redraw}>
      <Page ground="bg-mist">
        <TitleBar title="开发设置" />
        <BackEnd />
        <Switches />
        <Jumps />
        <OtherApps />
        <Samples />
      </Page>
    </Changed>
  )
}
