import { useState } from 'react'
import { type SiteEntry, type SitesTabConfig, siteGetConfigList, sitesTabConfig } from '~/api/sellers/sites'
import { showFreeSiteGuide } from '~/features/sites/openers'
import { openShopWebsite } from '~/features/web/openShopWebsite'
import { usePageState } from '~/navigation/LayersView'
import { Tabs } from '~/ui/input/strips/Tabs'
import { Section } from '~/ui/layout/Section'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { Query } from '~/ui/state/Query'
import { QueryView } from '~/ui/state/QueryView'
import { blankPicture } from '~/ui/state/samples'

export function Shops({ initialConfig }: { initialConfig?: SitesTabConfig }) {
  const config = usePageState(() => new Query(async () => initialConfig ?? siteGetConfigList({ version: '1' })))
  return (
    <Section className="pt-4 pb-12">
      <QueryView query={config} sample={sample}>
        {({ free_purchase_site }) => <Groups groups={free_purchase_site} />}
      </QueryView>
    </Section>
  )
}

const sample = sitesTabConfig({
  free_purchase_site: ['一种店铺', '另一种店铺', '又一种店铺'].map((name) => ({
    name,
    site_list: [1, 2, 3, 4].map((id) => ({ id, site_name: '店铺名称', icon: blankPicture })),
  })),
})

const Groups = ({ groups }: { groups: SitesTabConfig['free_purchase_site'] }) => {
  const [chosen, setChosen] = useState(0)
  return (
    <>
      <Tabs
        options={groups.map(({ name }, index) => ({ value: index, label: name }))}
        value={chosen}
        onChange={setChosen}
        ariaLabel="支持的站点"
      />
      <ul className="grid grid-cols-4 px-7">
        {groups[chosen]?.site_list.map((site, index) => (
          <li key={site.id + index}>
            <Shop site={site} />
          </li>
        ))}
      </ul>
    </>
  )
}

const openSite = (site: SiteEntry) => (site.web_domain ? openShopWebsite(site.web_domain) : showFreeSiteGuide({ site }))

const Shop = ({ site }: { site: SiteEntry }) => (
  <button
    className="flex w-full flex-col items-center gap-6 px-4 py-9 text-12 leading-16 active:opacity-60"
    onClick={() => void openSite(site)}
  >
    <RetryNetworkImage imageUrl={site.icon} className="size-56 rounded-12" />
    <span className="whole-words line-clamp-2">{site.site_name}</span>
  </button>
)
