import { Camera } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { focusTop } from '~/navigation/focus'
import { useLink, usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { PageHeading } from '~/navigation/PageHeading'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { Art } from '~/ui/art/Art'
import { Button } from '~/ui/input/Button'
import { SkinHeader } from '~/ui/layout/SkinHeader'
import { BackButton, TitleBar, TitleBarButton } from '~/ui/layout/TitleBar'
import { SearchPill } from '~/ui/search/SearchPill'
import { OfflineBanner } from '~/ui/state/OfflineBanner'
import { useAlwaysCheck } from './alwaysCheck'
import { SearchEntry } from './entry/SearchEntry'
import { openPictureSearchPage, type SearchResultsArgs, showSearchScopeSheet } from './openers'
import { PictureSearchHint } from './PictureSearchHint'
import { ResultsView } from './results/ResultsView'
import { Search } from './Search'

export default observer(function SearchPage({ args, close, layer }: LayerProps<SearchResultsArgs>) {
  const search = usePageState(() => new Search(args, close))
  useAlwaysCheck()
  useLink(search.link)
  useEffect(search.watchInput, [search])
  useEffect(() => {
    layer.stepBack = search.stepBack
    if (layer.phase === 'arriving' && !search.startsAtOnce) search.input.focus()
  }, [layer, search])
  const { showsResults } = search
  useEffect(() => {
    // When the keyboard closes, no element has the focus any more, so the page takes it.
    if (showsResults) focusTop()
  }, [showsResults])
  return (
    <div className="group/search flex min-h-0 flex-1 flex-col bg-ground">
      <SearchHeader search={search} />
      {showsResults ? <ResultsView search={search} /> : <SearchEntry search={search} />}
    </div>
  )
})

interface SearchProps {
  search: Search
}

/** The field doesn't move when the results come, or when the user taps it again. */
const SearchHeader = observer(function SearchHeader({ search }: SearchProps) {
  const { input, scope, session, showsResults } = search
  const isFirst = !session.results
  const { keyword = '' } = session.results?.query ?? {}
  return (
    <header
      className={`relative isolate z-10 shrink-0 overflow-clip rounded-b-16 bg-white pt-[max(6px,env(safe-area-inset-top))] ${showsResults ? 'group-has-data-away/search:shadow-soft' : 'shadow-soft'}`}
    >
      {scope !== 'all' && <SkinHeader part="top" />}
      {isFirst && (
        <TitleBar
          background=""
          title={<Art name="home_logo" label="搜索" className="h-25" />}
          actions={<ByPicture search={search} isExplained />}
        />
      )}
      <div className={`flex items-center ${isFirst ? 'px-15 pt-6 pb-10' : 'pr-15 has-[>div+button]:pr-3'}`}>
        {!isFirst && (
          <PageHeading className="sr-only">{showsResults ? `${keyword && `“${keyword}”的`}搜索结果` : '搜索'}</PageHeading>
        )}
        {!isFirst && <BackButton />}
        <SearchPill
          scopeName={scope === 'all' ? '综合搜索' : (remoteConfig.siteDetail(scope)?.cnName ?? '站点')}
          input={input}
          hint={search.hint}
          translateTip={showsResults ? !session.isTranslated : undefined}
          onTranslateTip={() => session.setTranslated(!session.isTranslated)}
          onSearch={search.submit}
          onClear={search.onEmptied}
          onSwitch={() => choosePlace(search)}
        >
          {!showsResults && (
            <Button size="small" onClick={search.submit}>
              搜索
            </Button>
          )}
        </SearchPill>
        {!isFirst && <ByPicture search={search} />}
      </div>
      {!isFirst && <OfflineBanner />}
    </header>
  )
})

/** The hint would cover the keyword beside results. */
const ByPicture = observer(function ByPicture({ search: { scope }, isExplained }: SearchProps & { isExplained?: boolean }) {
  const isOffered = scope === 'all' || remoteConfig.isInTestGroup('searchByImage', 'A')
  if (!isOffered) return null
  return (
    <TitleBarButton ariaLabel="以图搜图" onClick={() => openPictureSearchPage({ site_id: scope === 'all' ? undefined : scope })}>
      <span className="relative">
        <Camera size={22} strokeWidth={1.75} />
        {isExplained && <PictureSearchHint />}
      </span>
    </TitleBarButton>
  )
})

async function choosePlace(search: Search) {
  const scope = await showSearchScopeSheet({ scope: search.scope })
  if (scope === 'picture') void openPictureSearchPage()
  else if (scope && scope !== search.scope) search.searchIn(scope)
}
