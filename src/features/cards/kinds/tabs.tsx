import { LoaderCircle } from 'lucide-react'
import { jsonToString, listOrMembersOf, orEmpty, type RecordOf } from '~/api/client/read'
import { openActionLink } from '~/navigation/links'
import { type Card, cardKind } from '../card'
import { useCardPlaces } from '../page/CardPlaces'
import { CardTabBar, tabBarFields, tabFields } from '../parts/CardTabBar'
import { itemRecord, strictConf, strictText } from '../parts/readers'
import { cardTapGuard } from '../parts/tap'

const conf = itemRecord({ ...tabBarFields, fixed: strictText })
const tab = itemRecord({ ...tabFields, page_id: jsonToString })
export type TabsCard = Card<RecordOf<typeof conf>, RecordOf<typeof tab>>

/** A bar with tabs. Each shows other cards below it. */
export default cardKind(strictConf(conf), orEmpty(listOrMembersOf(tab)), function TabsCard({ card, onCardClick }) {
  const places = useCardPlaces()
  const chosen = places?.page.tabs.chosenTab(card)
  return (
    <>
      <CardTabBar
        bar={card.conf}
        tabs={card.list}
        chosen={card.list.findIndex(({ page_id }) => page_id === chosen)}
        onClick={(item, index) => {
          if (!cardTapGuard(card, item, index)) return
          openActionLink(item.action)
          // Without a page around the card, there are no cards to change, but the tap is reported.
          if (places) places.openTab(card, item.page_id)
          else onCardClick()
        }}
      />
      {places?.page.tabs.isAwaiting(card) && (
        <div
          className="fade-in absolute top-full left-1/2 mt-10 -translate-x-1/2 rounded-full bg-white p-8 shadow-float [animation-delay:200ms] [animation-fill-mode:backwards]"
          role="status"
          aria-label="加载中"
        >
          <LoaderCircle className="size-18 animate-spin text-slate" />
        </div>
      )}
    </>
  )
})
