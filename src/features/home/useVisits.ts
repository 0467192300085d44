import { useEffect } from 'react'
import { foreground } from '~/device/foreground'
import { idle } from '~/device/idle'
import { hotWords } from '~/stores/search/hotWords'
import { sendUserActionEvent } from '~/stores/statistics'

const visit = () => {
  void sendUserActionEvent({ ns: 'index', mt: 'pv' })
  hotWords.open().catch(() => {})
}

/** Counts each time the user sees the page, and brings the hints of its search box. `more` runs along. */
export const useVisits = (more?: () => void) =>
  useEffect(() => {
    const arrive = () => {
      visit()
      more?.()
    }
    // What is on the screen goes first.
    void idle().then(arrive)
    return foreground.onReturn(arrive)
  }, [more])
