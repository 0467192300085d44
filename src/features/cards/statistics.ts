import { sendStatRecord } from '~/stores/statistics'
import type { Card } from './card'

export const trackCardEvent = ({ type, page_card_id, page_id }: Card, act?: string, extra?: Record<string, unknown>) =>
  void sendStatRecord({
    ns: 'card',
    mt: '1',
    tai: type,
    pos: page_card_id,
    ent: page_id,
    // A tapped picture may have no name. An empty name would be counted as one, so it is left out.
    act: act || undefined,
    ext: extra && JSON.stringify(extra),
  })

export const reportCardPageVisit = ({ page_id, title }: { page_id: string; title: string }) =>
  void sendStatRecord({ ns: 'card', mt: 'page_visit', tai: 'page', pos: title, ent: page_id })
