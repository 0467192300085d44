import type { ReactNode } from 'react'
import { BackButton } from '~/ui/layout/TitleBar'
import { SearchRow, type SearchRowProps } from '~/ui/search/SearchRow'
import { OfflineBanner } from '~/ui/state/OfflineBanner'

interface ListHeaderProps<Value extends string> extends Omit<SearchRowProps<Value>, 'name' | 'options' | 'start'> {
  /** Left out while they are loading. */
  sorting?: readonly { key: Value; label: string }[]
  children: ReactNode
}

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
