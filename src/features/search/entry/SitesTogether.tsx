import { observer } from 'mobx-react-lite'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { searchSettings } from '~/stores/search/searchSettings'
import { CheckBox } from '~/ui/input/CheckBox'
import { toggled } from '~/ui/input/choices/option'
import { SectionHeader } from '~/ui/layout/Section'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { showSiteGroupSheet } from '../openers'
import { sitesSearchableTogether, sitesSearchedTogether, ticksSitesOnPage } from '../searchedTogether'

export const SitesTogether = observer(() => (ticksSitesOnPage() ? <TickedSites /> : <ChosenSites />))

const choose = (site_list: string[]) => searchSettings.chooseSites(site_list)

const TickedSites = observer(function TickedSites() {
  const chosen = sitesSearchedTogether()
  const sites = sitesSearchableTogether()
  const hasAll = chosen.length >= sites.length
  const toggle = (id: string) => choose(toggled(chosen, id))
  return (
    <section>
      <header className="flex items-center justify-between">
        <h2 className="font-semibold text-16">同步搜索站点</h2>
        <CheckBox
          checked={hasAll}
          mixed={!hasAll && chosen.length > 0}
          onChange={() => choose(hasAll ? [] : sites.map(({ id }) => id))}
        >
          全部
        </CheckBox>
      </header>
      <div className="-mx-15 mt-2 grid auto-cols-[max(64px*var(--text-scale,1),17.5%)] grid-flow-col grid-rows-2 gap-y-12 sideways px-5 py-4">
        {sites.map((site) => (
          <Site key={site.id} site={site} chosen={chosen.includes(site.id)} onClick={() => toggle(site.id)} />
        ))}
      </div>
    </section>
  )
})

const ChosenSites = observer(function ChosenSites() {
  const chosen = sitesSearchedTogether()
  const change = async () => {
    const sites = await showSiteGroupSheet({ sites: chosen })
    if (sites) choose(sites)
  }
  return (
    <section>
      <SectionHeader title="已选搜索站点" more="修改默认搜索站点" onMore={change} />
      <div className="-mx-15 mt-6 grid auto-cols-[max(64px*var(--text-scale,1),17.5%)] grid-flow-col sideways px-5 py-4">
        {chosen.map((id) => {
          const site = remoteConfig.siteDetail(id)
          return site && <Site key={id} site={site} onClick={change} />
        })}
      </div>
    </section>
  )
})

interface SiteProps {
  site: { id: string; cnName: string; icon: string }
  /** Left out if only chosen sites show. */
  chosen?: boolean
  onClick: () => void
}

const logoOf = (id: string) => remoteConfig.config?.site_config?.ai_search?.site_logo.get(id)

const Site = observer(function Site({ site: { id, cnName, icon }, chosen, onClick }: SiteProps) {
  return (
    <button
      aria-pressed={chosen}
      className="group flex min-w-0 flex-col items-center gap-8 text-12 active:opacity-60 aria-[pressed=false]:text-slate"
      onClick={onClick}
    >
      <RetryNetworkImage
        imageUrl={logoOf(id) || icon}
        className="size-44 rounded-12 object-contain outline-2 outline-transparent outline-offset-2 group-aria-pressed:outline-ink group-aria-[pressed=false]:opacity-60"
      />
      <span className="max-w-full truncate">{cnName}</span>
    </button>
  )
})
