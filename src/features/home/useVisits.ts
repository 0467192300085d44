import { useEffect } from 'react'
import { foreground } from '~/device/foreground'
import { idle } from '~/device/idle'
import { hotWords } from '~/stores/search/hotWords'
import { sendUserActionEvent } from '~/stores/statistics'
import { useReconnected } from '~/ui/state/useReconnected'

const openHints = () => void hotWords.open().catch(() => {})

const visit = () => {
  void sendUserActionEvent({ ns: 'index', mt: 'pv' })
  openHints()
}

/** Counts each time the user sees the page, and brings the hints of its search box. `more` runs along. */
export function useVisits(more?: () => void) {
  useReconnected(openHints)
  useEffect(() => {
    const arrive = () => {
      visit()
      more?.()
    }
    // What is on the screen goes first.
    void idle().then(arrive)
    return foreground.onReturn(arrive)
  }, [more])
}
