import { ChevronDown } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import type { ChoiceProps } from '~/ui/input/choices/option'
import { ChoiceList } from '~/ui/input/pickers/ChoiceList'
import { DropDown } from '~/ui/layout/DropDown'
import { SearchField } from './SearchField'
import type { SearchInputHolder } from './SearchInputHolder'

export interface SearchRowProps<Value extends string> extends Omit<ChoiceProps<Value>, 'options'> {
  /** The ways to sort or filter the list. Leave them out while they are loading: their button then keeps its place. */
  options?: ChoiceProps<Value>['options']
  input: SearchInputHolder
  hint: string
  /** Also called with an empty keyword when the user clears the field. */
  onSearch: (keyword: string) => void
  /** The name of the options, such as 排序, which the button shows until one is chosen. Empty `options` have no button. */
  name: string
  start?: ReactNode
  children?: ReactNode
}

/** Searches in a list of the user's own, such as their orders, and lets them sort or filter it. */
export function SearchRow<Value extends string>(props: SearchRowProps<Value>) {
  const { input, hint, onSearch, options, value, onChange, name, start, children } = props
  const [isOpen, setIsOpen] = useState(false)
  const choose = (chosen: Value) => {
    setIsOpen(false)
    onChange(chosen)
  }
  const showAll = () => {
    input.blur()
    onSearch('')
  }
  return (
    <div className={`relative flex items-center gap-12 bg-white pr-15 ${start ? 'py-2' : 'pt-4 pb-9 pl-15'}`}>
      {start && <div className="-mr-12">{start}</div>}
      <SearchField input={input} hint={hint} button={false} onSearch={onSearch} onClear={showAll} />
      {options?.length !== 0 && (
        <button
          // The button is always as wide as six Chinese characters, so that the search field keeps its width with every option.
          className="tap-margin-6/12 flex w-[calc(6em+16px)] max-w-[45%] shrink-0 items-center justify-end gap-2 text-13 active:opacity-50 disabled:text-slate"
          aria-expanded={isOpen}
          disabled={!options}
          onClick={() => setIsOpen(!isOpen)}
        >
          <span className="truncate">{options?.find((option) => option.value === value)?.label || name}</span>
          <ChevronDown size={14} className={`shrink-0 text-ash transition-transform ${isOpen ? 'rotate-180' : ''}`} aria-hidden />
        </button>
      )}
      {children}
      <DropDown isOpen={isOpen} onClose={() => setIsOpen(false)} ariaLabel={name}>
        <ChoiceList options={options ?? []} value={value} onChange={choose} ariaLabel={name} />
      </DropDown>
    </div>
  )
}
