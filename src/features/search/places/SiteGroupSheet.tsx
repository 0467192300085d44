import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { SearchSiteGroup } from '~/api/search/places'
import type { LayerProps } from '~/navigation/opener'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { showToastMessage } from '~/ui/feedback/feedback'
import { CheckBox } from '~/ui/input/CheckBox'
import { Choice } from '~/ui/input/choices/Choice'
import { FilterSheetButtonBar } from '~/ui/input/FilterSheetButtonBar'
import { SheetTitleBar } from '~/ui/layout/SheetTitleBar'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { QueryView } from '~/ui/state/QueryView'
import { RowsSkeleton } from '~/ui/state/skeletons'
import { SiteGroups } from './SiteGroups'

export default observer(function SiteGroupSheet({ sites, close }: LayerProps<{ sites: string[] }, string[]>) {
  const [choice] = useState(() => new SiteGroups(sites))
  const finish = (isConfirmed: boolean) => {
    if (!isConfirmed) choice.clear()
    else if (choice.sites.length) close(choice.sites)
    else showToastMessage('至少选择一个站点')
  }
  return (
    <>
      <SheetTitleBar title="自选搜索站点" onClose={close} />
      <QueryView query={choice.groups} skeleton={<RowsSkeleton count={5} />}>
        {(groups) => groups.map((group) => <Group key={group.name} group={group} choice={choice} />)}
      </QueryView>
      <FilterSheetButtonBar leftText="清空选择" rightText="确定" onAnswer={finish} />
    </>
  )
})

const Group = observer(function Group({ group, choice }: { group: SearchSiteGroup; choice: SiteGroups }) {
  const count = choice.countIn(group)
  const hasAll = count > 0 && count === group.sites.length
  return (
    <section className="px-15 pb-15">
      <CheckBox checked={hasAll} mixed={count > 0 && !hasAll} onChange={() => choice.toggleGroup(group)}>
        <b className="font-semibold text-14">{group.name}</b>
      </CheckBox>
      <div className="mt-4 grid grid-cols-[repeat(auto-fill,minmax(calc(100px*var(--text-scale,1)),1fr))] gap-8">
        {group.sites.map(({ site_id, small }) => (
          <Choice
            key={site_id}
            chosen={choice.chosen.includes(site_id)}
            onClick={() => choice.toggle([site_id])}
            className="flex min-h-44 min-w-0 items-center gap-6 px-8 py-4"
          >
            <RetryNetworkImage imageUrl={small} className="size-24 shrink-0 rounded-6" />
            <span className="min-w-0 truncate text-12">{remoteConfig.siteDetail(site_id)?.cnName}</span>
          </Choice>
        ))}
      </div>
    </section>
  )
})
