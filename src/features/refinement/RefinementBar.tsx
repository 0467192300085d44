import { SlidersHorizontal } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { allSortChoices } from '~/api/search/sortOptions'
import { hasFilters } from '~/stores/search/siteOptions'
import { CheckBox } from '~/ui/input/CheckBox'
import { DisplayCurrencySwitch } from '~/ui/input/choices/DisplayCurrencySwitch'
import { Chip } from '~/ui/input/strips/Chip'
import { BarButton } from './BarButton'
import { showFilterSheet } from './openers'
import type { Refinement } from './Refinement'
import { SortMenu, SortRow } from './SortRow'

interface RefinementProps {
  refinement: Refinement
}

const strip = 'flex min-w-0 flex-1 items-center sideways fades-at-start pr-24 pl-15 mask-r-from-[calc(100%-24px)]'

const currency = <DisplayCurrencySwitch className="mr-15" />

interface RefinementBarProps extends RefinementProps {
  end?: ReactNode
  /** Whether the tags are hidden, since the filters don't apply to the visible content. */
  hidesTags?: boolean
  /** A keyword that limits the results like a filter. Its tag is the last one. */
  keyword?: string
  /** Called when the user removes one tag or all, before the search that follows. */
  onUntag?: () => void
}

export const RefinementBar = observer(function RefinementBar({
  refinement,
  end = currency,
  hidesTags,
  ...tags
}: RefinementBarProps) {
  return (
    <>
      <div className="@container relative flex h-44 items-center">
        <div className={`gap-15 text-14 ${strip}`}>
          {refinement.inRow ? <SortRow sorting={refinement} /> : <Sorting refinement={refinement} />}
          <Filters refinement={refinement} />
        </div>
        {end}
      </div>
      {!hidesTags && <ChosenTags refinement={refinement} {...tags} />}
    </>
  )
})

const Sorting = observer(function Sorting({ refinement }: RefinementProps) {
  const { currentSort, sortOptions } = refinement
  const choices = allSortChoices(sortOptions)
  const label = choices.find(({ value }) => value === currentSort)?.label || '排序'
  return <SortMenu label={label} isOn choices={choices} sorting={refinement} />
})

const Filters = observer(function Filters({ refinement }: RefinementProps) {
  const { filters, changeFilters, inRow } = refinement
  const boxes = inRow ? [] : filters.quickFilters
  // The filter button is on if an active filter has no box in the bar.
  const isOn = boxes.length ? filters.tags.some(({ isQuick }) => !isQuick) : filters.isActive
  return (
    <>
      {hasFilters(filters.siteId) && (
        <BarButton isOn={isOn} onClick={() => openFilters(refinement)}>
          {filters.siteId === 'all' ? '分类' : '筛选'}
          <SlidersHorizontal size={14} aria-hidden />
        </BarButton>
      )}
      {boxes.map((filter) => (
        <div
          key={filter.label}
          className="shrink-0 text-slate has-checked:font-medium has-checked:text-ink [&>label]:flex-row-reverse [&>label]:gap-5"
        >
          <CheckBox checked={filters.isOn(filter)} onChange={() => changeFilters(({ toggle }) => toggle(filter))}>
            {filter.label}
          </CheckBox>
        </div>
      ))}
    </>
  )
})

async function openFilters({ filters, changeFilters }: Refinement) {
  const chosen = await showFilterSheet({ draft: filters.draft() })
  if (chosen) changeFilters(({ replace }) => replace(chosen))
}

const ChosenTags = observer(function ChosenTags({ refinement, keyword, onUntag }: Omit<RefinementBarProps, 'end' | 'hidesTags'>) {
  const { filters, changeFilters } = refinement
  if (!filters.tags.length && !keyword) return null
  const untag = (change: Parameters<typeof changeFilters>[0]) => {
    onUntag?.()
    changeFilters(change)
  }
  return (
    <div className="flex items-center pb-10 text-13">
      <div className={`gap-8 ${strip}`}>
        {filters.tags.map(({ label, without, options }) => {
          const remove = () => untag((choice) => choice.set(without))
          return (
            <Chip
              key={`${Object.keys(without)} ${label}`}
              className="max-w-180"
              onClick={options ? () => openFilters(refinement) : remove}
              onRemove={remove}
            >
              {label}
            </Chip>
          )
        })}
        {keyword && (
          <Chip className="max-w-180" onClick={() => untag(() => {})} onRemove={() => untag(() => {})}>
            {keyword}
          </Chip>
        )}
      </div>
      <button className="h-32 shrink-0 pr-15 pl-4 text-slate active:opacity-50" onClick={() => untag(({ clear }) => clear())}>
        清空
      </button>
    </div>
  )
})
