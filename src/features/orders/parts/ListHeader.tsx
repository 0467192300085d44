import type { ReactNode } from 'react'
import { BackButton } from '~/ui/layout/TitleBar'
import { SearchRow, type SearchRowProps } from '~/ui/search/SearchRow'
import { OfflineBanner } from '~/ui/state/OfflineBanner'

interface ListHeaderProps<Value extends string> extends Omit<SearchRowProps<Value>, 'name' | 'options' | 'start'> {
  /** The sortings that the list offers. Left out while they are loading. */
  sorting?: readonly { key: Value; label: string }[]
  /** The tabs below the search field. */
  children: ReactNode
}

/** The header of a list of the user's orders or auctions: a search field instead of a title, the sorting, and the tabs. */
export const ListHeader = <Value extends string>({ sorting, children, ...search }: ListHeaderProps<Value>) => (
  <header className="z-10 shrink-0 bg-white pt-[env(safe-area-inset-top)]">
    <SearchRow
      start={<BackButton />}
      name="排序"
      options={sorting?.map(({ key, label }) => ({ value: key, label }))}
      {...search}
    />
    {children}
    <OfflineBanner />
  </header>
)
