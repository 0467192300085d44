import { useEffect } from 'react'
import { foreground } from '~/device/foreground'
import { pageSettled } from '~/device/idle'
import { hotWords } from '~/stores/search/hotWords'
import { sendUserActionEvent } from '~/stores/statistics'
import { useReconnected } from '~/ui/state/hooks/useReconnected'

interface VisitOptions {
  /** The name of the page in statistics. */
  ns?: string
  /** The subject of the visit, for statistics. */
  ent?: string
  onVisit?: () => void
}

export function useVisits({ ns = 'index', ent, onVisit }: VisitOptions = {}) {
  useReconnected(hotWords.loadOnce)
  useEffect(() => {
    const arrive = () => {
      void sendUserActionEvent({ ns, mt: 'pv', ent })
      void hotWords.loadOnce()
      onVisit?.()
    }
    // Waits until the page has settled, so that these requests don't delay it.
    return foreground.onVisit(() => void pageSettled().then(arrive))
  }, [onVisit, ns, ent])
}
