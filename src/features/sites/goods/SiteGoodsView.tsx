import { observer } from 'mobx-react-lite'
import { cardPages } from '~/api/content/cardPages'
import { siteIds } from '~/api/sellers/siteIds'
import { openCardPage } from '~/features/cards/openers'
import { useVisits } from '~/features/home/useVisits'
import { usePageState } from '~/navigation/LayersView'
import { AutoRotatingBanner } from '~/ui/carousel/AutoRotatingBanner'
import { Rail, RailSkeleton } from '~/ui/input/strips/Rail'
import { FloatingTools } from '~/ui/list/FloatingTools'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { QueryView } from '~/ui/state/QueryView'
import { ReservedSpace } from '~/ui/state/ReservedSpace'
import { GridSkeleton } from '~/ui/state/skeletons'
import { Categories } from './Categories'
import { KindGoods } from './KindGoods'
import { SiteGoods } from './SiteGoods'

interface SiteGoodsViewProps {
  site_id: string
  hintsAtInput: boolean
}

export const SiteGoodsView = observer(function SiteGoodsView({ site_id, hintsAtInput }: SiteGoodsViewProps) {
  const site = usePageState(() => new SiteGoods(site_id, hintsAtInput))
  useVisits({ ns: 'site', ent: site_id })
  return (
    <>
      <header className="relative z-1 shrink-0 rounded-b-16 bg-white shadow-soft has-[[aria-expanded=true]]:rounded-b-none">
        <ReservedSpace name={`site_${site_id}`} isLoading={!site.adverts}>
          <AutoRotatingBanner items={site.adverts ?? []} className="px-15 pt-12 [&>*]:rounded-12" />
        </ReservedSpace>
        <Categories site={site} />
      </header>
      <QueryView query={site.categories} skeleton={<GoodsSkeleton site={site} />}>
        {(categories) => (categories.length ? <ChosenCategory site={site} /> : <NoData />)}
      </QueryView>
    </>
  )
})

const GoodsSkeleton = observer(function GoodsSkeleton({ site }: { site: SiteGoods }) {
  return (
    <div className="flex min-h-0 flex-1 overflow-clip">
      {!site.isFlat && <RailSkeleton />}
      <div className="min-w-0 flex-1 [--price-scale:0.8]">
        <GridSkeleton className="gap-8! pt-10 pr-15 pl-8" />
      </div>
    </div>
  )
})

const NoData = () => <EmptyStateView text="暂无数据" />

const ChosenCategory = observer(function ChosenCategory({ site }: { site: SiteGoods }) {
  const { site_id, kinds, kind, list } = site
  const options = kinds?.value?.map(({ cat_id, cat_name }) => ({ value: cat_id, label: cat_name })) ?? []
  const choose = (id: string) => site.chooseKind(kinds?.value?.find(({ cat_id }) => cat_id === id))
  return (
    <div className="relative flex min-h-0 flex-1">
      {options.length > 0 && <Rail options={options} value={kind?.cat_id ?? ''} onChange={choose} ariaLabel="分类" />}
      {list ? (
        <KindGoods site={site} list={list} />
      ) : (
        kinds && (
          <QueryView query={kinds} skeleton={<GoodsSkeleton site={site} />}>
            {NoData}
          </QueryView>
        )
      )}
      {site_id === siteIds.yahooAuctions && (
        <FloatingTools
          tools={[
            {
              ariaLabel: '竞拍流程',
              art: 'site_yahoo_auction_icon',
              onClick: () => openCardPage({ page_id: cardPages.auctionGuide }),
            },
          ]}
        />
      )}
    </div>
  )
})
