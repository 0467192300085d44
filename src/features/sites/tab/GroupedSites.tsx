import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { sendUserActionEvent } from '~/stores/statistics'
import { Rail } from '~/ui/input/strips/Rail'
import { AnchorSection, AnchorSectionList } from '~/ui/list/anchors/AnchorSectionList'
import { Anchors } from '~/ui/list/anchors/Anchors'
import { Bones, noPicture } from '~/ui/state/skeletons'
import { type AnySite, isNew, type SiteGroup } from './Sites'
import { SiteTiles } from './SiteTiles'

/** All groups under one another, and their names at the side. Each follows the other. */
export const GroupedSites = observer(function GroupedSites({ groups }: { groups: SiteGroup[] }) {
  const [anchors] = useState(() => new Anchors({ selected: groups[0]?.id }))
  const news = groups.filter(({ site_list }) => site_list.some(isNew)).map(({ id }) => id)
  const choose = (id: string) => {
    anchors.choose(id)
    void sendUserActionEvent({ ns: 'mainSite', mt: 'nav', pos: id })
  }
  return (
    <div className="flex min-h-0 flex-1">
      <Rail
        options={groups.map(({ id, name }) => ({ value: id, label: name }))}
        value={anchors.selected}
        onChange={choose}
        name="分组"
        news={news}
      />
      <AnchorSectionList anchors={anchors}>
        {groups.map(({ id, name, site_list }) => (
          <AnchorSection key={id} name={id} className="pt-8 pr-15 pl-8 last:min-h-full">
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

const sample = { site_id: '', site_name: '站点', icon: noPicture, action: '' }

export const GroupedSitesSkeleton = () => (
  <Bones count={5} className="ml-[clamp(76px,22%,96px)] grid gap-8 pt-8 pr-15 pl-8">
    <Group name="站点分组" sites={[sample, sample, sample]} />
  </Bones>
)
