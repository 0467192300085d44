import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { showSearchScopeSheet } from '~/features/search/openers'
import { openActionLink, readAppLink } from '~/navigation/links'
import type { LayerProps } from '~/navigation/opener'
import { searchSite } from '~/stores/search/searchSite'
import { SkinHeader } from '~/ui/layout/SkinHeader'
import { OfflineBanner } from '~/ui/state/OfflineBanner'
import { SiteGoodsView } from './goods/SiteGoodsView'
import { findSite, type SiteArgs } from './openers'
import { SiteCardPage } from './page/SiteCardPage'
import { SiteHeader } from './SiteHeader'

/**
 * The card page that the back end has for the site, or else its goods. If the user changes to another site, it shows in the same
 * page.
 */
export default observer(function SitePage({ site_id, page_id, showRecommended }: LayerProps<SiteArgs>) {
  const [current, setCurrent] = useState({ site_id, page_id, comesFromGoods: false })
  const change = async () => {
    const site = await chooseSite(current.site_id, { offersAll: Boolean(current.page_id) })
    const comesFromGoods = !current.page_id
    if (site) setCurrent({ site_id: site.site_id, page_id: queryOf(site.action)?.page_id, comesFromGoods })
  }
  // Some sites can't be searched.
  const hidesSearch = !current.page_id && queryOf(findSite(current.site_id)?.action)?.is_hide_options === '1'
  return (
    <div className={`relative isolate flex min-h-0 flex-1 flex-col ${current.page_id ? 'bg-white' : 'bg-ground'}`}>
      <SkinHeader part="top">
        <i className="absolute inset-x-0 top-0 -z-1 h-[calc(max(6px,env(safe-area-inset-top))+44px)] bg-white" />
      </SkinHeader>
      <SiteHeader site_id={current.site_id} hidesSearch={hidesSearch} onSwitch={change} />
      <OfflineBanner />
      {current.page_id ? (
        <SiteCardPage site_id={current.site_id} page_id={current.page_id} showRecommended={showRecommended} />
      ) : (
        // The hint explains how to search a category. After a switch from another site's goods, only sites without any other
        // search show it. Otherwise, only the others do.
        <SiteGoodsView key={current.site_id} site_id={current.site_id} hintsAtInput={current.comesFromGoods === hidesSearch} />
      )}
    </div>
  )
})

const queryOf = (link = '') => readAppLink(link)?.query

const searches: Record<string, string> = { all: 'vo://mall/search_new', picture: 'vo://mall/search_pic' }

/**
 * If the chosen site's page shows goods, later searches start with that site. Other choices, such as the picture search, open
 * their own page.
 */
async function chooseSite(current: string, { offersAll }: { offersAll: boolean }) {
  const scope = await showSearchScopeSheet({ scope: current, sites: 'withPages', offersAll })
  if (!scope) return undefined
  const site = findSite(scope)
  if (!site || readAppLink(site.action)?.path !== '/site') {
    void openActionLink(searches[scope] ?? site?.action ?? '')
    return undefined
  }
  if (!queryOf(site.action)?.page_id) searchSite.choose(scope)
  return site
}
