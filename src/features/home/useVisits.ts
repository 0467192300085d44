import { useEffect } from 'react'
import { foreground } from '~/device/foreground'
import { idle } from '~/device/idle'
import { hotWords } from '~/stores/search/hotWords'
import { sendUserActionEvent } from '~/stores/statistics'
import { useReconnected } from '~/ui/state/useReconnected'

const openHints = () => void hotWords.open().catch(() => {})

/** Counts each time the user sees the page, and brings the hints of its search box. `more` runs along. */
export function useVisits(more?: () => void, ns = 'index') {
  useReconnected(openHints)
  useEffect(() => {
    const arrive = () => {
      void sendUserActionEvent({ ns, mt: 'pv' })
      openHints()
      more?.()
    }
    // What is on the screen goes first.
    void idle().then(arrive)
    return foreground.onReturn(arrive)
  }, [more, ns])
}
