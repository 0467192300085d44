import { ListChecks } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useCallback } from 'react'
import { Button } from '~/ui/input/Button'
import { ChipStrip } from '~/ui/input/strips/ChipStrip'
import { rowLine } from '~/ui/layout/rows/Rows'
import { PagedList } from '~/ui/list/paging/PagedList'
import { RemovableRow } from '~/ui/list/RemovableRow'
import { TickBar } from '~/ui/list/ticks/TickBar'
import { TickRow } from '~/ui/list/ticks/TickRow'
import { SearchRow } from '~/ui/search/SearchRow'
import { EmptyStateView, goShopping } from '~/ui/state/EmptyStateView'
import type { FavouriteList } from './FavouriteList'

interface FavouriteListViewProps<Entry extends object> {
  state: FavouriteList<Entry>
  sample: Entry
  nameOf: (entry: Entry) => string
  /** Pass the same function each time, so that entries aren't rendered again. */
  renderItem: (entry: Entry) => ReactNode
}

export const FavouriteListView = observer(function FavouriteListView<Entry extends object>(props: FavouriteListViewProps<Entry>) {
  const { state, sample, nameOf, renderItem } = props
  const { kind, list, ticks, isChoosing, parts } = state
  const renderRow = useCallback(
    (entry: Entry) => (
      <Row state={state} entry={entry} name={nameOf(entry)}>
        {renderItem(entry)}
      </Row>
    ),
    [state, nameOf, renderItem],
  )
  return (
    <>
      {parts.length > 0 && (
        <div className="bg-white">
          <ChipStrip options={parts} value={state.part} onChange={state.choosePart} ariaLabel={kind.partsName} />
        </div>
      )}
      <SearchRow
        input={state.input}
        hint={kind.hint}
        onSearch={state.search}
        name="筛选"
        options={state.filterOptions}
        value={state.shownFilter}
        onChange={state.filterBy}
      >
        <button
          className="-mx-12 grid size-44 shrink-0 place-items-center active:opacity-50"
          aria-label="批量操作"
          aria-pressed={isChoosing}
          onClick={state.toggleChoosing}
        >
          <ListChecks size={20} strokeWidth={1.75} />
        </button>
      </SearchRow>
      <PagedList list={list} header={<i className="h-8 shrink-0" />} sample={sample} empty={<NoFavourites state={state} />}>
        {renderRow}
      </PagedList>
      {isChoosing && list.items.length > 0 && (
        <TickBar ticks={ticks} items={list.items}>
          <Button variant="secondary" onClick={state.toggleChoosing}>
            取消
          </Button>
          <Button variant="danger" issue={!ticks.ticked.length && ['all', '请选择要删除的收藏']} onClick={() => state.remove()}>
            批量删除
          </Button>
        </TickBar>
      )}
    </>
  )
})

const NoFavourites = observer(function NoFavourites<Entry extends object>({ state }: { state: FavouriteList<Entry> }) {
  const picture = 'favourites'
  return state.isNarrowed ? (
    <EmptyStateView picture={picture} text="没有找到相关收藏" action={{ text: '查看全部', act: state.showAll }} />
  ) : (
    <EmptyStateView picture={picture} text={' ( *￣▽￣) \n您的收藏夹空空如也，逛逛吧~'} action={goShopping} />
  )
})

interface RowProps<Entry extends object> {
  state: FavouriteList<Entry>
  entry: Entry
  name: string
  children: ReactNode
}

const Row = observer(function Row<Entry extends object>({ state, entry, name, children }: RowProps<Entry>) {
  const { isChoosing, ticks, remove } = state
  return (
    <RemovableRow
      className={`top-row:rounded-t-16 last-row:rounded-b-16 ${rowLine}`}
      onRemove={() => remove(entry)}
      canSwipe={!isChoosing}
    >
      <TickRow ticks={ticks} item={entry} ariaLabel={name} isChoosing={isChoosing}>
        {children}
      </TickRow>
    </RemovableRow>
  )
})
