import { observer } from 'mobx-react-lite'
import { usePageState } from '~/navigation/LayersView'
import type { Opened } from '~/navigation/opener'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { Scroller } from '~/ui/list/Scroller'
import { FailureView } from '~/ui/state/FailureView'
import { CardList } from './CardList'
import { CardPage } from './CardPage'
import type { CardPageArgs } from './openers'

export default observer(function CardPageScreen({ page_id }: Opened<CardPageArgs>) {
  const page = usePageState(() => new CardPage(page_id))
  return (
    <Page>
      <TitleBar title={page.info?.title} />
      <Scroller onRefresh={page.refresh}>
        {page.failure ? <FailureView message={page.failure} onRetry={page.refresh} /> : <CardList cards={page.cards} />}
      </Scroller>
    </Page>
  )
})
