import { ChevronDown } from 'lucide-react'
import type { ReactNode } from 'react'
import { RollingHintText } from './RollingHintText'
import { SearchField, type SearchFieldProps } from './SearchField'

interface SearchPillProps extends Omit<SearchFieldProps, 'button' | 'magnifier' | 'boxColor' | 'input' | 'onSearch'> {
  /** The text of the field. Without it, the pill is a button that shows the hint, and `onSearch` opens the search. */
  input?: SearchFieldProps['input']
  onSearch?: SearchFieldProps['onSearch']
  /** The name of the searched site, or of all sites. */
  scopeName: string
  onSwitch: () => void
  children?: ReactNode
}

/** The pill takes taps 4 pixels above and below its grey shape, too. */
export const SearchPill = ({ scopeName, onSwitch, onSearch, input, children, ...field }: SearchPillProps) => (
  <div className="relative isolate flex h-44 min-w-0 flex-1 items-center pr-6 pl-15 before:absolute before:inset-x-0 before:inset-y-4 before:-z-1 before:rounded-full before:bg-mist forced-colors:before:border">
    <button
      className="tap-margin-6/12 flex max-w-[42%] shrink-0 items-center gap-3 font-medium text-[length:min(var(--text-13),4.7vw)] active:opacity-60"
      aria-label={`${scopeName}，切换站点`}
      onClick={() => onSwitch()}
    >
      <span className="truncate">{scopeName}</span>
      <ChevronDown size={14} className="shrink-0 text-ash" aria-hidden />
    </button>
    {onSearch ? (
      <>
        <i className="ml-8 h-14 w-px shrink-0 bg-line" />
        {input ? (
          <SearchField {...field} input={input} onSearch={onSearch} magnifier={false} button={false} boxColor="" />
        ) : (
          <button
            className="flex h-44 min-w-0 flex-1 items-center pl-9"
            aria-label={`搜索 ${field.hint ?? ''}`}
            onClick={() => onSearch('')}
          >
            <RollingHintText text={field.hint ?? ''} className="text-13 text-slate" />
          </button>
        )}
      </>
    ) : (
      <i className="flex-1" />
    )}
    {children}
  </div>
)
