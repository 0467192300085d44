import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { SitesTabConfig } from '~/api/sellers/sites'
import { CardList } from '~/features/cards/CardList'
import { useVisits } from '~/features/home/useVisits'
import { MessagesButton } from '~/features/messages/MessagesButton'
import { AllSitesSearch } from '~/features/search/AllSitesSearch'
import { usePageState } from '~/navigation/LayersView'
import { PageHeading } from '~/navigation/PageHeading'
import { siteList } from '~/stores/config/siteList'
import { hotWords } from '~/stores/search/hotWords'
import { AutoRotatingBanner } from '~/ui/carousel/AutoRotatingBanner'
import { NewDot } from '~/ui/input/strips/Rail'
import { Tabs } from '~/ui/input/strips/Tabs'
import { Section } from '~/ui/layout/Section'
import { SkinHeader } from '~/ui/layout/SkinHeader'
import { Scroller } from '~/ui/list/Scroller'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { QueryView } from '~/ui/state/QueryView'
import { ReservedSpace } from '~/ui/state/ReservedSpace'
import { GroupedSites, GroupedSitesSkeleton } from './tab/GroupedSites'
import { type AnySite, Sites } from './tab/Sites'
import { SiteTiles } from './tab/SiteTiles'

type Kind = 'partners' | 'used' | 'free'

export const SitesTab = observer(function SitesTab() {
  const sites = usePageState(() => new Sites())
  const [kind, setKind] = useState<Kind>('partners')
  useVisits({ ns: 'mainSite', onVisit: sites.visit })
  return (
    <div className="relative isolate flex min-h-0 flex-1 flex-col bg-ground">
      <SkinHeader part="site">
        <i className="absolute inset-x-0 top-0 -z-1 h-[calc(env(safe-area-inset-top)+54px)] bg-white" />
      </SkinHeader>
      <div className="flex h-54 shrink-0 items-center gap-12 pt-[env(safe-area-inset-top)] pl-15 box-content">
        <PageHeading className="shrink-0 font-semibold text-16">站点</PageHeading>
        <AllSitesSearch firstWord={hotWords.all.at(-1)} />
        <MessagesButton />
      </div>
      <Offers sites={sites} kind={kind} onKind={setKind} />
      <QueryView query={sites.config} skeleton={<GroupedSitesSkeleton />}>
        {(config) => <SitesOfKind kind={kind} config={config} />}
      </QueryView>
    </div>
  )
})

interface OffersProps {
  sites: Sites
  kind: Kind
  onKind: (kind: Kind) => void
}

const Offers = observer(function Offers({ sites: { config, cards }, kind, onKind }: OffersProps) {
  const kinds: { value: Kind; label: React.ReactNode }[] = [
    { value: 'partners', label: '合作站点' },
    { value: 'used', label: '常用站点' },
    { value: 'free', label: siteList.hasNewShops ? <LabelWithDot>悦拾购站点</LabelWithDot> : '悦拾购站点' },
  ]
  return (
    <header className="relative z-1 shrink-0 rounded-b-16 bg-white shadow-soft">
      {config.value || config.failure ? (
        <AutoRotatingBanner items={config.value?.top_ad_list ?? []} className="px-15 pb-3 [&>*]:rounded-12" />
      ) : (
        <div className="mx-15 mb-3 aspect-[5.390625] rounded-12 bg-mist" />
      )}
      {/* The cards of the back end take up a quarter of the screen at most, so that there is enough space for the sites. */}
      <ReservedSpace name="sites" defaultHeight="43px" isLoading={!cards}>
        <div className="not-empty:-mb-8 max-h-[25dvh] overflow-y-auto not-empty:pt-6">
          <CardList cards={cards ?? []} />
        </div>
      </ReservedSpace>
      <Tabs fullWidth options={kinds} value={kind} onChange={onKind} ariaLabel="站点" />
    </header>
  )
})

const LabelWithDot = ({ children }: { children: React.ReactNode }) => (
  <span className="relative">
    {children}
    <NewDot className="-top-1 -right-9" />
  </span>
)

function SitesOfKind({ kind, config }: { kind: Kind; config: SitesTabConfig }) {
  if (kind === 'used') return <UsedSites sites={config.used_site} />
  const groups = kind === 'free' ? config.free_purchase_site : config.direct_site
  return groups.length ? <GroupedSites key={kind} groups={groups} /> : <NoData />
}

const UsedSites = ({ sites }: { sites: AnySite[] }) =>
  sites.length ? (
    <Scroller>
      <Section className="px-15 pt-6 pb-10">
        <SiteTiles sites={sites} columns={4} />
      </Section>
    </Scroller>
  ) : (
    <NoData />
  )

const NoData = () => <EmptyStateView text="暂无数据" />
