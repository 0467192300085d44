import { jsonToString, listOrMembersOf, orEmpty, type RecordOf } from '~/api/client/read'
import { openActionLink } from '~/navigation/links'
import { type Card, cardKind } from '../card'
import { useCardPlaces } from '../page/CardPlaces'
import { CardTabBar, tabBarFields, tabFields } from '../parts/CardTabBar'
import { itemRecord, strictConf, strictText } from '../parts/readers'
import { tapCard } from '../parts/tap'

const conf = itemRecord({ ...tabBarFields, fixed: strictText })
const tab = itemRecord({ ...tabFields, page_card_id: jsonToString })
export type AnchorCard = Card<RecordOf<typeof conf>, RecordOf<typeof tab>>

/** A bar whose tabs lead to cards further down. The tab of the card that the user has reached is marked. */
export default cardKind(strictConf(conf), orEmpty(listOrMembersOf(tab)), function AnchorCard(props) {
  const { card } = props
  const places = useCardPlaces()
  const chosen = places?.chosenAnchor(card)
  return (
    <CardTabBar
      bar={card.conf}
      tabs={card.list}
      chosen={card.list.findIndex(({ page_card_id }) => page_card_id === chosen)}
      onClick={(item, index) => {
        const act = () => {
          openActionLink(item.action)
          places?.goToAnchor(card, item.page_card_id)
        }
        tapCard(props, { item, index, act })
      }}
    />
  )
})
