import type { GoodsFeeGroup } from '~/api/goods/fees'
import { FactGrid, GridFact } from '~/ui/layout/facts/FactGrid'
import { ExpandButton } from '~/ui/layout/rows/Collapsible'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { FeeNotes, FeeValue } from './FeeRow'
import { helpOfLabel } from './feeHelp'
import type { FeeContext } from './feeRows'

interface FactGroupProps {
  group: GoodsFeeGroup
  context: FeeContext
  isOpen: boolean
  onOpen: (isOpen: boolean) => void
}

export function FactGroup({ group, context, isOpen, onOpen }: FactGroupProps) {
  const { title, list, default_show_count: count } = group
  const folds = count > 0 && count < list.length
  return (
    <Section className={`px-15 pt-15 ${folds ? 'pb-4' : 'pb-15'}`}>
      {title && <SectionHeader title={title} className="mb-12" />}
      <FactGrid>
        {(folds && !isOpen ? list.slice(0, count) : list).map((row, index) => (
          <GridFact key={index} label={row.key?.text ?? ''} help={helpOfLabel(row, group, context)}>
            <FeeValue row={row} group={group} context={context} />
            <FeeNotes row={row} context={context} />
          </GridFact>
        ))}
      </FactGrid>
      {folds && (
        <ExpandButton isOpen={isOpen} onChange={onOpen}>
          {isOpen ? '收起' : '展开更多'}
        </ExpandButton>
      )}
    </Section>
  )
}
