import { useState } from 'react'
import type { GoodsFeeGroup } from '~/api/goods/fees'
import { Help } from '~/ui/layout/Fact'
import { FoldButton } from '~/ui/layout/Fold'
import { Head, Sheet } from '~/ui/layout/Sheet'
import { helpOfLabel } from './explaining'
import { FeeValue } from './FeeRow'
import type { FeeContext } from './feeRows'

/** What the site says of the goods itself. The most important facts show first, the rest at a tap. */
export function FactGroup({ group, context }: { group: GoodsFeeGroup; context: FeeContext }) {
  const { title, list, default_show_count: count } = group
  const [isOpen, setIsOpen] = useState(false)
  const folds = count > 0 && count < list.length
  return (
    <Sheet className={`px-15 pt-15 ${folds ? 'pb-4' : 'pb-15'}`}>
      {title && <Head title={title} className="mb-12" />}
      <dl className="grid grid-cols-2 gap-15">
        {(folds && !isOpen ? list.slice(0, count) : list).map((row, place) => {
          const help = helpOfLabel(row, group, context)
          return (
            <div key={place}>
              <dt className="text-12 text-slate">
                {row.key?.text}
                {help && <Help label={row.key?.text} help={help} />}
              </dt>
              <dd className="mt-2 font-medium text-14">
                <FeeValue row={row} group={group} context={context} />
              </dd>
            </div>
          )
        })}
      </dl>
      {folds && (
        <FoldButton isOpen={isOpen} onChange={setIsOpen}>
          {isOpen ? '收起' : '展开更多'}
        </FoldButton>
      )}
    </Sheet>
  )
}
