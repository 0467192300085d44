import { observer } from 'mobx-react-lite'
import { usePageState } from '~/navigation/LayersView'
import type { Opened } from '~/navigation/opener'
import { CurrencySwitch } from '~/ui/art/CurrencySwitch'
import { Page } from '~/ui/layout/Page'
import { CardPage } from './CardPage'
import { CardPageBar } from './CardPageBar'
import { CardPageList } from './CardPageList'
import type { CardPageArgs } from './openers'

export default observer(function CardPageScreen({ page_id, params }: Opened<CardPageArgs>) {
  const page = usePageState(() => new CardPage({ page_id, isPaged: true }))
  return (
    <Page>
      <CardPageBar info={page.info} />
      <CardPageList page={page} target={params?.target_card_id} />
      <CurrencySwitch isFloating className="absolute right-15 bottom-52 z-5" />
    </Page>
  )
})
