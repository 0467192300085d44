import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { SearchFilterField } from '~/api/search/filters'
import { CheckBox } from '~/ui/input/CheckBox'
import { toggled } from '~/ui/input/choices/option'
import { FilterSheetButtonBar } from '~/ui/input/FilterSheetButtonBar'
import { Rail } from '~/ui/input/strips/Rail'
import { Row, Rows } from '~/ui/layout/rows/Rows'
import { Scroller } from '~/ui/list/Scroller'
import { CountBadge } from '~/ui/text/tags/CountBadge'
import type { FilterChoice } from './FilterChoice'

interface CategoryColumnsProps {
  field: SearchFilterField
  draft: FilterChoice
  onConfirm: () => void
}

export const CategoryColumns = observer(function CategoryColumns({ field, draft, onConfirm }: CategoryColumnsProps) {
  const chosen = draft.chosen(field)
  const countIn = (index: number) => field.options[index]?.children.filter(({ value }) => chosen.includes(value)).length ?? 0
  const groups = field.options.map(({ label }, index) => ({ value: index, label: <Group name={label} count={countIn(index)} /> }))
  const [groupIndex, setGroupIndex] = useState(() =>
    Math.max(
      groups.findIndex(({ value }) => countIn(value) > 0),
      0,
    ),
  )
  const toggle = (value: string) => draft.choose(field, toggled(chosen, value))
  return (
    <>
      <div className="flex min-h-0 flex-1 bg-ground">
        <Rail options={groups} value={groupIndex} onChange={setGroupIndex} ariaLabel={field.label} />
        <Scroller key={groupIndex} className="bg-white">
          <Rows>
            {field.options[groupIndex]?.children.map(({ value, label }) => (
              <Row
                key={value}
                label={label}
                control={<CheckBox checked={chosen.includes(value)} onChange={() => toggle(value)} />}
              />
            ))}
          </Rows>
        </Scroller>
      </div>
      <FilterSheetButtonBar
        leftText="清空选择"
        rightText="确定"
        onAnswer={(isConfirmed) => (isConfirmed ? onConfirm() : draft.choose(field, []))}
      />
    </>
  )
})

const Group = ({ name, count }: { name: string; count: number }) => (
  <span className="flex flex-col items-center gap-3">
    {name}
    <CountBadge count={count} />
  </span>
)
