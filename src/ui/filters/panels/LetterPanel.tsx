import { observer } from 'mobx-react-lite'
import { useCallback, useMemo, useState } from 'react'
import type { FilterOption } from '~/api/search/filters'
import type { LayerProps } from '~/navigation/opener'
import { TextField } from '~/ui/input/fields/TextField'
import { LetterList } from '~/ui/list/letters/LetterList'
import { compareTexts } from '~/ui/list/letters/letters'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { Query } from '~/ui/state/Query'
import { QueryView } from '~/ui/state/QueryView'
import { RowsSkeleton } from '~/ui/state/skeletons'
import type { OptionPanelArgs } from '../openers'
import { OptionChoice } from './OptionChoice'
import { OptionPanel, OptionRow } from './OptionPanel'

/** For thousands of options, such as brands, from A to Z. */
export default observer(function LetterPanel({ field, chosen, load, close }: LayerProps<OptionPanelArgs, string[]>) {
  const [choice] = useState(() => new OptionChoice(chosen, field))
  const [options] = useState(() => new Query(async () => sortByGroup(await load(field), field.vo_need_sort)))
  const [query, setQuery] = useState('')
  const confirm = () => close(choice.chosen)
  return (
    <OptionPanel
      title={field.label}
      onBack={field.back_confirms ? confirm : undefined}
      onClear={choice.clear}
      onConfirm={confirm}
    >
      {field.show_search && (
        <TextField
          className="shrink-0 px-15 pb-9"
          ariaLabel="搜索品牌"
          placeholder="搜索品牌"
          autoComplete="off"
          value={query}
          onChange={setQuery}
        />
      )}
      <QueryView query={options} skeleton={<RowsSkeleton />}>
        {(all) => <Options key={query} options={all} query={query.trim().toUpperCase()} choice={choice} />}
      </QueryView>
    </OptionPanel>
  )
})

const letterOf = ({ block }: FilterOption) => block || '#'

function sortByGroup(options: FilterOption[], sort: boolean) {
  if (!sort) return options
  const rank = (option: FilterOption) => (letterOf(option) === '#' ? '\uffff' : letterOf(option))
  return options.toSorted((one, other) => compareTexts(rank(one), rank(other)))
}

interface OptionsProps {
  options: FilterOption[]
  query: string
  choice: OptionChoice
}

function Options({ options, query, choice }: OptionsProps) {
  const matches = useMemo(
    () => (query ? options.filter(({ label, sub_label }) => `${label}\n${sub_label}`.toUpperCase().includes(query)) : options),
    [options, query],
  )
  const hasLetters = useMemo(() => !query && new Set(options.map(letterOf)).size > 1, [options, query])
  const renderItem = useCallback(
    (option: FilterOption) => <LetterRow key={option.value} option={option} choice={choice} />,
    [choice],
  )
  return (
    <LetterList items={matches} letterOf={hasLetters ? letterOf : undefined} empty={<EmptyStateView text="没有找到相关选项" />}>
      {renderItem}
    </LetterList>
  )
}

const LetterRow = observer(function LetterRow({ option, choice }: { option: FilterOption; choice: OptionChoice }) {
  const { value, label, sub_label } = option
  return <OptionRow label={label} hint={sub_label} chosen={choice.has(value)} onClick={() => choice.toggle(value)} />
})
