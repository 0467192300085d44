import { observer } from 'mobx-react-lite'
import { keywordTranslation } from '~/stores/search/keywordTranslation'
import { Switch } from '~/ui/input/Switch'
import { Section } from '~/ui/layout/Section'
import { Scroller } from '~/ui/list/Scroller'
import { SearchSuggestionRow } from '~/ui/search/SearchSuggestionRow'
import type { Search } from '../Search'
import { History } from './History'
import { HotWordsOfAllSites, HotWordsOfSite } from './HotWords'
import { SitesTogether } from './SitesTogether'

interface SearchProps {
  search: Search
}

export const SearchEntry = observer(function SearchEntry({ search }: SearchProps) {
  const { scope, suggestions } = search
  if (suggestions.areShown) return <SuggestedWords search={search} />
  return (
    <Scroller>
      <Section className="px-15 has-[section]:pt-15">
        {scope === 'all' && <SitesTogether />}
        <Translation scope={scope} />
      </Section>
      <History key={`history ${scope}`} search={search} />
      {scope === 'all' ? <HotWordsOfAllSites search={search} /> : <HotWordsOfSite key={scope} search={search} />}
    </Scroller>
  )
})

const SuggestedWords = observer(function SuggestedWords({ search }: SearchProps) {
  const { words, input } = search.suggestions
  return (
    <Scroller>
      <Section className="py-6">
        {words.map((word) => (
          <SearchSuggestionRow
            key={word}
            text={word}
            query={input.text.trim()}
            onClick={() => search.search({ keyword: word, userInput: true })}
          />
        ))}
      </Section>
    </Scroller>
  )
})

const Translation = observer(({ scope }: { scope: string }) => (
  // biome-ignore lint/a11y/noLabelWithoutControl: it holds the switch
  <label className="flex min-h-48 items-center justify-between gap-12 border-line py-8 text-14 not-first:mt-12 not-first:border-t">
    {scope === 'all' ? '开启智能翻译，可输入中文搜索商品' : '开启自动翻译，可输入中文搜索商品'}
    <Switch checked={keywordTranslation.isOn(scope)} onChange={(isOn) => keywordTranslation.setOn(scope, isOn)} />
  </label>
))
