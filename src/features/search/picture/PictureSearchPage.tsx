import { Camera } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { PageHeading } from '~/navigation/PageHeading'
import { remoteConfig } from '~/stores/config/remoteConfig'
import { Art } from '~/ui/art/Art'
import { Button } from '~/ui/input/Button'
import { SkinHeader } from '~/ui/layout/SkinHeader'
import { BackButton, TitleBar, TitleBarButton } from '~/ui/layout/TitleBar'
import { SearchPill } from '~/ui/search/SearchPill'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { OfflineBanner } from '~/ui/state/OfflineBanner'
import { QueryView } from '~/ui/state/QueryView'
import { GridSkeleton } from '~/ui/state/skeletons'
import { useAlwaysCheck } from '../alwaysCheck'
import { type PictureSearchArgs, showSearchScopeSheet } from '../openers'
import { PictureResultsView } from './PictureResultsView'
import { PictureSearch } from './PictureSearch'

export default observer(function PictureSearchPage({ args, close, layer }: LayerProps<PictureSearchArgs>) {
  const search = usePageState(() => new PictureSearch(args, close))
  useAlwaysCheck()
  useEffect(() => {
    if (layer.phase === 'arriving') void search.start()
  }, [layer, search])
  return (
    <div className="group/search flex min-h-0 flex-1 flex-col bg-ground">
      <Header search={search} />
      <Content search={search} />
    </div>
  )
})

interface SearchProps {
  search: PictureSearch
}

const Content = observer(function Content({ search }: SearchProps) {
  const { results, download, choose } = search
  const choosing = { text: '选择图片', act: choose }
  if (results) return <PictureResultsView search={search} results={results} />
  if (download)
    return (
      <QueryView query={download} fallbackAction={choosing} skeleton={<GridSkeleton className="p-15" />}>
        {() => null}
      </QueryView>
    )
  return <EmptyStateView picture="error_apply_goods" text="上传图片搜索相似商品" action={choosing} />
})

const Header = observer(function Header({ search }: SearchProps) {
  const { scope, input, picture } = search
  const another = (
    <TitleBarButton ariaLabel={picture ? '换一张图片' : '选择图片'} onClick={search.choose}>
      <Camera size={22} strokeWidth={1.75} />
    </TitleBarButton>
  )
  return (
    <header
      className={`relative isolate z-10 shrink-0 overflow-clip rounded-b-16 bg-white pt-[max(6px,env(safe-area-inset-top))] ${search.results ? 'group-has-data-away/search:shadow-soft' : 'shadow-soft'}`}
    >
      <SkinHeader part="top" />
      {!picture && (
        <TitleBar background="" title={<Art name="home_logo" label="以图搜图" className="h-25" />} actions={another} />
      )}
      <div className={`flex items-center ${picture ? 'pr-3' : 'px-15 pt-6 pb-10'}`}>
        {picture && <PageHeading className="sr-only">以图搜图</PageHeading>}
        {picture && <BackButton />}
        <SearchPill
          scopeName={remoteConfig.siteDetail(scope)?.cnName ?? '图片识别'}
          input={input}
          hint={picture ? '可补充文字描述' : '上传图片搜索相似商品'}
          onSearch={search.submit}
          onSwitch={() => choosePlace(search)}
        >
          {picture && input.hasText && (
            <Button size="small" onClick={search.submit}>
              搜索
            </Button>
          )}
        </SearchPill>
        {picture && another}
      </div>
      {picture && <OfflineBanner />}
    </header>
  )
})

async function choosePlace(search: PictureSearch) {
  const scope = await showSearchScopeSheet({ scope: search.scope, sites: 'searchedByPicture' })
  if (scope && scope !== search.scope) search.searchIn(scope)
}
