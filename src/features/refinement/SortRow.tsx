import { ArrowDown, ArrowUp, ArrowUpDown, ChevronDown, Flame } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { type SearchSortOption, type SortChoice, sortOptionChoices, sortOptionDirections } from '~/api/search/sortOptions'
import { ChoiceList } from '~/ui/input/pickers/ChoiceList'
import { DropDown } from '~/ui/layout/DropDown'
import { BarButton } from './BarButton'
import type { Sorting } from './Refinement'

interface SortingProps {
  sorting: Sorting
}

export const SortRow = observer(({ sorting }: SortingProps) =>
  sorting.sortOptions.list.map((option) => {
    const SortControl = sortOptionChoices(option).length ? WithChoices : WithoutChoices
    return <SortControl key={option.label} option={option} sorting={sorting} />
  }),
)

interface SortOptionProps extends SortingProps {
  option: SearchSortOption
}

const WithoutChoices = observer(function WithoutChoices({ option, sorting }: SortOptionProps) {
  const { currentSort, sortBy } = sorting
  const values = option.type === 'click' ? [option.value] : sortOptionDirections(option).map(({ value }) => value)
  const index = values.indexOf(currentSort)
  const next = values[(index + 1) % values.length] ?? currentSort
  const Arrow = [ArrowUpDown, ArrowUp, ArrowDown][index + 1] ?? ArrowUpDown
  return (
    <BarButton isOn={index >= 0} onClick={() => next !== currentSort && sortBy(next)}>
      {option.label}
      {option.value === 'hot' && <Flame size={13} className={index ? '' : 'fill-red text-red'} aria-hidden />}
      {values.length > 1 && index >= 0 && <span className="sr-only">{index ? '降序' : '升序'}</span>}
      {values.length > 1 && <Arrow size={13} aria-hidden />}
    </BarButton>
  )
})

const WithChoices = observer(function WithChoices({ option, sorting }: SortOptionProps) {
  const choices = sortOptionChoices(option)
  const isOn = choices.some(({ value }) => value === sorting.currentSort)
  return <SortMenu label={option.label} isOn={isOn} choices={choices} sorting={sorting} />
})

interface SortMenuProps extends SortingProps {
  label: string
  isOn: boolean
  choices: SortChoice[]
}

export const SortMenu = observer(function SortMenu({ label, isOn, choices, sorting }: SortMenuProps) {
  const [isOpen, setIsOpen] = useState(false)
  const { currentSort, sortBy } = sorting
  const close = () => setIsOpen(false)
  const choose = (sort: string) => {
    close()
    if (sort !== currentSort) sortBy(sort)
  }
  return (
    <>
      <BarButton isOn={isOn} isOpen={isOpen} onClick={() => setIsOpen(!isOpen)}>
        {label}
        <ChevronDown size={14} className={`transition-transform ${isOpen ? 'rotate-180' : ''}`} aria-hidden />
      </BarButton>
      <DropDown isOpen={isOpen} onClose={close} ariaLabel={label}>
        <ChoiceList options={choices} value={currentSort} onChange={choose} ariaLabel={label} />
      </DropDown>
    </>
  )
})
