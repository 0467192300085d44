import { LayoutGrid } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { RefinementBar } from '~/features/refinement/RefinementBar'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { searchSettings } from '~/stores/search/searchSettings'
import { Tabs } from '~/ui/input/strips/Tabs'
import { TitleBarButton } from '~/ui/layout/TitleBar'
import { showSiteGroupSheet } from '../openers'
import type { SearchSession } from '../session/SearchSession'

interface SessionProps {
  session: SearchSession
}

export const OptionBar = observer(({ session }: SessionProps) => (
  <>
    <Places session={session} />
    <RefinementBar refinement={session.refinement} />
  </>
))

const Places = observer(function Places({ session }: SessionProps) {
  const nameOf = (scope: string) => (scope === 'all' ? '综合搜索' : (remoteConfig.siteDetail(scope)?.cnName ?? ''))
  const options = session.tabs.map((scope) => ({ value: scope, label: nameOf(scope) }))
  if (!options.length) return null
  return (
    <div className="flex items-center">
      <div className="min-w-0 flex-1 mask-r-from-[calc(100%-24px)]">
        <Tabs options={options} value={session.siteId} onChange={session.chooseTab} ariaLabel="站点" />
      </div>
      <TitleBarButton ariaLabel="自选搜索站点" onClick={() => chooseSites(session)}>
        <LayoutGrid size={18} strokeWidth={1.75} />
      </TitleBarButton>
    </div>
  )
})

/** The choice also counts for later searches. */
async function chooseSites(session: SearchSession) {
  const sites = await showSiteGroupSheet({ sites: session.siteIds })
  if (!sites) return
  searchSettings.chooseSites(sites)
  session.changeSites(sites)
}
