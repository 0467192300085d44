import { observer } from 'mobx-react-lite'
import { openSearchResultsPage } from '~/features/search/openers'
import { usePageState } from '~/navigation/LayersView'
import { hotWords } from '~/stores/search/hotWords'
import { searchSite } from '~/stores/search/searchSite'
import { SiteSearchBar } from '~/ui/search/SearchBars'
import { useRollingHint } from '~/ui/search/useRollingHint'
import { CardsAndMore } from '../CardsAndMore'
import { RecommendedGoods } from '../feeds/recommendedGoods'
import { useVisits } from '../useVisits'
import { type SiteCardPageArgs, SiteCards, siteScene } from './SiteCards'

interface SiteCardPageProps extends SiteCardPageArgs {
  /** The user wants another site. */
  onSwitch: () => void
}

/** What a site's own page holds below its title bar. Another site begins anew. */
export const SiteCardPage = (props: SiteCardPageProps) => <OneSite key={`${props.site_id} ${props.page_id}`} {...props} />

const OneSite = observer(function OneSite({ onSwitch, ...args }: SiteCardPageProps) {
  const { cards, goods, refresh } = usePageState(() => new SiteCards(args))
  useVisits()
  return (
    <>
      <SearchBar site_id={args.site_id} onSwitch={onSwitch} />
      <CardsAndMore cards={cards} onRefresh={refresh} standsAlone={goods && !goods.isEmpty}>
        {(scroller) =>
          goods && (
            <div className="flex flex-1 flex-col bg-linear-to-b bg-mist from-white to-[120px] to-mist pt-15">
              <RecommendedGoods list={goods} scroller={scroller} scene={siteScene} />
            </div>
          )
        }
      </CardsAndMore>
    </>
  )
})

const SearchBar = observer(function SearchBar({ site_id, onSwitch }: { site_id: string; onSwitch: () => void }) {
  const hint = useRollingHint(hotWords.ofSite(site_id), '')
  const search = () => {
    searchSite.choose(site_id)
    openSearchResultsPage({ keyword: hint.word })
  }
  return <SiteSearchBar plain siteId={site_id} hint={hint.text} onSearch={search} onSwitch={onSwitch} />
})
