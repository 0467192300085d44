import { observer } from 'mobx-react-lite'
import { SiteCardPage } from '~/features/home/site/SiteCardPage'
import { openActionLink } from '~/navigation/links'
import type { Opened } from '~/navigation/opener'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { showIndexChoiceSheet } from '~/ui/input/pickers'
import { TitleBar } from '~/ui/layout/TitleBar'
import type { SiteJumpEntry } from './openers'

interface SiteHomeArgs {
  site: SiteJumpEntry
  page_id: string
  showRecommended?: boolean
}

const nameOf = ({ site_id }: SiteJumpEntry) => remoteConfig.siteDetail(site_id)?.cnName ?? ''

/** The page that was laid out for a site. */
export default observer(function SiteHomePage({ site, ...page }: Opened<SiteHomeArgs>) {
  return (
    <>
      <TitleBar title={nameOf(site)} />
      <SiteCardPage {...page} site_id={site.site_id} onSwitch={() => chooseSite(site)} />
    </>
  )
})

async function chooseSite(current: SiteJumpEntry) {
  const sites = remoteConfig.config?.site_config?.jump ?? []
  const index = sites.findIndex(({ site_id }) => site_id === current.site_id)
  const chosen = sites[await showIndexChoiceSheet({ labels: sites.map(nameOf), index, title: '切换站点' })]
  if (chosen && chosen.site_id !== current.site_id) openActionLink(chosen.action)
}
