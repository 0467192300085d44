import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { SiteCardPage } from '~/features/home/site/SiteCardPage'
import { openActionLink, readAppLink } from '~/navigation/links'
import type { Opened } from '~/navigation/opener'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { showChoiceSheet } from '~/ui/input/pickers/openers'
import { TitleBar } from '~/ui/layout/TitleBar'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import type { SiteJumpEntry } from './openers'

interface SiteHomeArgs {
  site: SiteJumpEntry
  page_id: string
  showRecommended?: boolean
}

const nameOf = ({ site_id }: SiteJumpEntry) => remoteConfig.siteDetail(site_id)?.cnName ?? ''

/** The page that was laid out for a site. Another site's own page takes its place. */
export default observer(function SiteHomePage({ site, page_id, showRecommended }: Opened<SiteHomeArgs>) {
  const [shown, setShown] = useState({ site, page_id })
  const { site_id } = shown.site
  const { cnName, logo } = remoteConfig.siteDetail(site_id) ?? {}
  const change = async () => {
    const chosen = await chooseSite(site_id)
    if (!chosen) return
    const page_id = readAppLink(chosen.action)?.query.page_id
    if (page_id) setShown({ site: chosen, page_id })
    else openActionLink(chosen.action)
  }
  return (
    <>
      <TitleBar
        title={<RetryNetworkImage className="mx-auto h-26 object-contain" imageUrl={logo} alt={cnName} fallback={cnName} />}
      />
      <SiteCardPage site_id={site_id} page_id={shown.page_id} showRecommended={showRecommended} onSwitch={change} />
    </>
  )
})

/** Answers nothing when the user stays with the site. */
async function chooseSite(current: string) {
  const sites = remoteConfig.config?.site_config?.jump ?? []
  const index = sites.findIndex(({ site_id }) => site_id === current)
  const pictures = sites.map(({ bg_img }) => (
    <RetryNetworkImage key={bg_img} imageUrl={bg_img} className="size-32 rounded-full" />
  ))
  const chosen = await showChoiceSheet({ labels: sites.map(nameOf), pictures, index, title: '切换站点' })
  return chosen === undefined || chosen === index ? undefined : sites[chosen]
}
