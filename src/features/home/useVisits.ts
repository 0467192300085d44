import { useEffect } from 'react'
import { foreground } from '~/device/foreground'
import { pageStands } from '~/device/idle'
import { hotWords } from '~/stores/search/hotWords'
import { sendUserActionEvent } from '~/stores/statistics'
import { useReconnected } from '~/ui/state/moments/useReconnected'

interface Visited {
  /** As the statistics know the page. */
  ns?: string
  /** What it is about. */
  ent?: string
  /** Runs along. */
  more?: () => void
}

/** Counts each time the user sees the page, and brings the hints of its search box. */
export function useVisits({ ns = 'index', ent, more }: Visited = {}) {
  useReconnected(hotWords.open)
  useEffect(() => {
    const arrive = () => {
      void sendUserActionEvent({ ns, mt: 'pv', ent })
      void hotWords.open()
      more?.()
    }
    // Waits until the page stands, so that the visit's requests don't hold it up.
    return foreground.onVisit(() => void pageStands().then(arrive))
  }, [more, ns, ent])
}
