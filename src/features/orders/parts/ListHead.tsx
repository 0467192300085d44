import type { ReactNode } from 'react'
import { BackButton } from '~/ui/layout/TitleBar'
import { SearchRow, type SearchRowProps } from '~/ui/search/SearchRow'
import { OfflineStrip } from '~/ui/state/OfflineStrip'

interface ListHeadProps<Value extends string> extends Omit<SearchRowProps<Value>, 'name' | 'options' | 'start'> {
  /** The orders that the list can be in. Left out while they are on their way. */
  sorting?: readonly { key: Value; label: string }[]
  /** The tabs. */
  children: ReactNode
}

/** Heads a list of what the user has bought or bid for, in place of a title: one searches it, and sorts it. */
export const ListHead = <Value extends string>({ sorting, children, ...search }: ListHeadProps<Value>) => (
  <header className="z-10 shrink-0 bg-white pt-[env(safe-area-inset-top)]">
    <SearchRow
      start={<BackButton />}
      name="排序"
      options={sorting?.map(({ key, label }) => ({ value: key, label }))}
      {...search}
    />
    {children}
    <OfflineStrip />
  </header>
)
