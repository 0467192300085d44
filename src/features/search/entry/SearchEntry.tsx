import { Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { searchHistory } from '~/stores/search/searchHistory'
import { Chip } from '~/ui/input/strips/Chip'
import { Sheet } from '~/ui/layout/Sheet'
import { Scroller } from '~/ui/list/Scroller'
import { SearchSuggestionRow } from '~/ui/search/SearchSuggestionRow'
import type { Search } from '../Search'

interface SearchProps {
  search: Search
}

/** Where a search begins: with what is being typed, or with what was searched for before. */
export const SearchEntry = ({ search }: SearchProps) => (
  <Scroller>
    <SuggestedWords search={search} />
    <History search={search} />
  </Scroller>
)

const SuggestedWords = observer(function SuggestedWords({ search }: SearchProps) {
  const { words, input, areShown } = search.suggestions
  if (!areShown) return null
  return (
    <Sheet className="py-6">
      {words.map((word) => (
        <SearchSuggestionRow
          key={word}
          text={word}
          query={input.text}
          onClick={() => search.search({ keyword: word, userInput: true })}
        />
      ))}
    </Sheet>
  )
})

const History = observer(function History({ search }: SearchProps) {
  const { keywords, remove, clear } = searchHistory
  if (!keywords.length || search.suggestions.areShown) return null
  return (
    <Sheet>
      <header className="flex min-h-24 items-center justify-between">
        <h2 className="font-semibold text-16">历史搜索</h2>
        <button className="relative text-ash before:absolute before:-inset-12" aria-label="清空历史搜索" onClick={clear}>
          <Trash2 size={18} strokeWidth={1.75} />
        </button>
      </header>
      <div className="mt-12 flex flex-wrap gap-8">
        {keywords.map((keyword) => (
          <Chip key={keyword} onClick={() => search.search({ keyword, userInput: true })} onRemove={() => remove(keyword)}>
            {keyword}
          </Chip>
        ))}
      </div>
    </Sheet>
  )
})
