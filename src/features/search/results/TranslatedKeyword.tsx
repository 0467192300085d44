import { observer } from 'mobx-react-lite'
import type { Search } from '../Search'
import { TranslationNotice } from '../TranslationNotice'

/** Some words mean something else in Japanese: they can be searched for as they are. */
export const TranslatedKeyword = observer(function TranslatedKeyword({ search }: { search: Search }) {
  const { session, isFindingSimilar } = search
  const { translated = '', query } = session.results ?? {}
  if (!translated || query?.original || !query?.translate || translated === query.keyword) return null
  return <TranslationNotice translated={translated} isFindingSimilar={isFindingSimilar} onClick={session.searchAsTyped} />
})
