import { observer } from 'mobx-react-lite'
import { CardsAndMore } from '~/features/cards/CardsAndMore'
import { useVisits } from '~/features/home/useVisits'
import { RecommendedGoods } from '~/features/recommended/RecommendedGoods'
import { usePageState } from '~/navigation/LayersView'
import { type SiteCardPageArgs, SiteCards, siteScene } from './SiteCards'

export const SiteCardPage = (props: SiteCardPageArgs) => <OneSite key={`${props.site_id} ${props.page_id}`} {...props} />

const OneSite = observer(function OneSite(args: SiteCardPageArgs) {
  const { cards, goods, refresh } = usePageState(() => new SiteCards(args))
  useVisits()
  const hasGoods = goods && !goods.isEmpty
  return (
    <CardsAndMore cards={cards} onRefresh={refresh} isUsefulAlone={hasGoods}>
      {(scroller) =>
        hasGoods && (
          <div className="flex flex-1 flex-col bg-ground">
            <RecommendedGoods list={goods} scroller={scroller} scene={siteScene} />
          </div>
        )
      }
    </CardsAndMore>
  )
})
