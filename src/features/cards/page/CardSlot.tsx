import { usePageState } from '~/navigation/LayersView'
import { CardPage } from './CardPage'
import { PageCards } from './PageCards'

/** The cards that the back end has for a place within another page. Without any it takes no room. */
export function CardSlot({ page_id }: { page_id: string }) {
  const page = usePageState(() => new CardPage({ page_id }))
  return <PageCards page={page} />
}
