import { observer } from 'mobx-react-lite'
import type { ReinforceGroup } from '~/api/shipping/reinforcement'
import { Tag } from '~/ui/text/tags/Tag'
import { GiftCard } from './GiftCard'
import { MaterialsRow } from './MaterialsRow'
import { PackingOption } from './PackingOption'
import { isGift, type Reinforcement } from './Reinforcement'

interface PackingGroupProps {
  group: ReinforceGroup
  reinforcement: Reinforcement
}

export const PackingGroup = observer(function PackingGroup({ group, reinforcement }: PackingGroupProps) {
  const { title, promotion_tag, reinforce_info, show_buffer_material } = group
  return (
    <section className="not-first:mt-18">
      {title && (
        <h3 data-section="packing" className="flex flex-wrap items-center gap-8 font-semibold text-16">
          {title}
          {!reinforcement.sharesFilling && promotion_tag && <Tag tone="good">{promotion_tag}</Tag>}
        </h3>
      )}
      <div className="mt-4">
        {reinforce_info.map((option, index) =>
          isGift(option) ? (
            <GiftCard key={option.type || index} gift={option} chosen={reinforcement.chosen} />
          ) : (
            <PackingOption key={option.type} option={option} group={group} reinforcement={reinforcement} />
          ),
        )}
      </div>
      {show_buffer_material && (
        <MaterialsRow
          filling={reinforcement.filling()}
          onChoose={() => reinforcement.fill()}
          className="mt-8 rounded-12 bg-mist p-12"
        />
      )}
    </section>
  )
})
