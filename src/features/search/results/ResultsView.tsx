import { ChevronRight, Languages } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useCallback, useEffect } from 'react'
import { type SearchResultItem, searchResultItem } from '~/api/search/goods'
import { onBlocked } from '~/ui/goods/blocked'
import { PagedList } from '~/ui/list/PagedList'
import type { Search } from '../Search'
import { FoundGoods } from './FoundGoods'
import { EndOfResults, LongWait, NothingFound, Refusal } from './states'

interface SearchProps {
  search: Search
}

const sample = searchResultItem({
  pname: '尼康 FM2 银色机身 机械胶片单反',
  price_jp: '33,800',
  price_rmb: '1,628',
  auction: { auction_count: 3 },
})

/** What was found, or why there is nothing. */
export const ResultsView = observer(function ResultsView({ search }: SearchProps) {
  const { session } = search
  const { results, siteId } = session
  const list = results?.list
  useEffect(() => list && onBlocked(list.remove), [list])
  const draw = useCallback(
    (goods: SearchResultItem) => <FoundGoods key={goods.pid || goods.id} goods={goods} siteId={siteId} results={results} />,
    [results, siteId],
  )
  if (!results || !list) return null
  if (results.refusal) return <Refusal results={results} />
  return (
    <PagedList
      list={list}
      columns={2}
      onRefresh={list.refresh}
      header={
        <>
          <TranslatedKeyword search={search} />
          <LongWait list={list} siteId={siteId} />
        </>
      }
      sample={sample}
      empty={<NothingFound keyword={results.query.keyword} />}
      end={<EndOfResults session={session} />}
    >
      {draw}
    </PagedList>
  )
})

/** Some words mean something else in Japanese: they can be searched for as they are. */
const TranslatedKeyword = observer(function TranslatedKeyword({ search: { session, isFindingSimilar } }: SearchProps) {
  const { translated = '', query } = session.results ?? {}
  if (!translated || query?.original || !query?.translate || translated === query.keyword) return null
  return (
    <button
      className="flex items-center gap-10 px-15 pt-12 text-left text-12 text-slate active:opacity-60"
      onClick={session.searchAsTyped}
    >
      <Languages size={18} className="shrink-0" aria-hidden />
      <span className="min-w-0 flex-1 leading-18">
        {isFindingSimilar ? (
          <>
            已为您查找相似商品
            <br />
            原商品：{translated}
          </>
        ) : (
          <>
            已自动翻译搜索词为“<b className="font-medium text-ink">{translated}</b>”
            <br />
            轻触屏幕，按原文重新搜索
          </>
        )}
      </span>
      <ChevronRight size={16} strokeWidth={1.5} className="-mr-4 text-ash" aria-hidden />
    </button>
  )
})
