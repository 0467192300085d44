import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { sendUserActionEvent } from '~/stores/statistics'
import { Rail, RailSkeleton } from '~/ui/input/strips/Rail'
import { AnchorSection, AnchorSectionList } from '~/ui/list/anchors/AnchorSectionList'
import { Anchors } from '~/ui/list/anchors/Anchors'
import { blankPicture } from '~/ui/state/samples'
import { Skeleton } from '~/ui/state/skeletons'
import { type AnySite, isNew, type SiteGroup } from './Sites'
import { SiteTiles } from './SiteTiles'

/** Groups are identified by their index, since the back end may use an id twice. */
export const GroupedSites = observer(function GroupedSites({ groups }: { groups: SiteGroup[] }) {
  const [anchors] = useState(() => new Anchors({ selected: '0' }))
  const newGroups = groups.flatMap(({ site_list }, index) => (site_list.some(isNew) ? [String(index)] : []))
  const choose = (index: string) => {
    anchors.choose(index)
    void sendUserActionEvent({ ns: 'mainSite', mt: 'nav', pos: groups[Number(index)]?.id })
  }
  return (
    <div className="flex min-h-0 flex-1">
      <Rail
        options={groups.map(({ name }, index) => ({ value: String(index), label: name }))}
        value={anchors.selected}
        onChange={choose}
        ariaLabel="分组"
        newValues={newGroups}
      />
      <AnchorSectionList anchors={anchors}>
        {groups.map(({ name, site_list }, index) => (
          <AnchorSection key={index} name={String(index)} className="pt-8 pr-15 pl-8 last:min-h-[calc(100cqh-var(--foot))]">
            <Group name={name} sites={site_list} />
          </AnchorSection>
        ))}
      </AnchorSectionList>
    </div>
  )
})

const Group = ({ name, sites }: { name: string; sites: AnySite[] }) => (
  <div className="rounded-16 bg-white px-12 pt-12 pb-6 shadow-soft">
    <h2 className="font-semibold text-16">{name}</h2>
    <SiteTiles sites={sites} columns={3} />
  </div>
)

const sample = { site_id: '', site_name: '站点', icon: blankPicture, action: '' }

export const GroupedSitesSkeleton = () => (
  <div className="flex min-h-0 flex-1 overflow-clip">
    <RailSkeleton />
    <div className="min-w-0 flex-1">
      <Skeleton count={5} className="grid gap-8 pt-8 pr-15 pl-8">
        <Group name="站点分组" sites={[sample, sample, sample]} />
      </Skeleton>
    </div>
  </div>
)
