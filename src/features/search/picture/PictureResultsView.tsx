import { Crop } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useCallback, useEffect } from 'react'
import type { SearchResultItem } from '~/api/search/goods'
import { RefinementBar } from '~/features/refinement/RefinementBar'
import { watchBlocks } from '~/ui/goods/menu/blocked'
import { AutoHideBar } from '~/ui/list/AutoHideBar'
import { FloatingTools } from '~/ui/list/FloatingTools'
import { PagedList } from '~/ui/list/paging/PagedList'
import { openImageViewer } from '~/ui/photo/openers'
import { useObjectUrls } from '~/ui/photo/useObjectUrls'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { openSearchFeedbackPage } from '../openers'
import { LongWait, SearchWider } from '../resultStates'
import { FoundGoods } from '../results/FoundGoods'
import { sample } from '../results/sample'
import type { PictureResults } from './PictureResults'
import type { PictureSearch } from './PictureSearch'

interface ResultsProps {
  search: PictureSearch
  results: PictureResults
}

export const PictureResultsView = observer(function PictureResultsView({ search, results }: ResultsProps) {
  const { list, isImproper } = results
  const { scope, siteId, refinement, choose } = search
  useEffect(() => watchBlocks(list.remove), [list])
  const renderItem = useCallback(
    (goods: SearchResultItem) => <FoundGoods goods={goods} siteId={siteId} showsRisky onOpen={() => search.open(goods)} />,
    [search, siteId],
  )
  const another = { text: '换一张图片', act: choose }
  return (
    <div className="relative -mt-16 flex min-h-0 flex-1 flex-col">
      <PagedList
        list={list}
        columns={2}
        header={
          <>
            <AutoHideBar className="rounded-b-16 bg-white pt-16 shadow-soft">
              <OnThePicture search={search} />
              <RefinementBar key={scope} refinement={refinement} />
            </AutoHideBar>
            <Caption search={search} />
            <LongWait list={list} siteId={search.siteId} message={search.waitingText} />
          </>
        }
        sample={sample}
        empty={
          isImproper ? (
            <EmptyStateView text={'（。・＿・。）\n检查到搜索图片包含敏感内容'} action={another} />
          ) : (
            <EmptyStateView picture="error_apply_goods" text="很抱歉，没有找到相关的商品" action={another}>
              <SearchWider refinement={refinement} />
            </EmptyStateView>
          )
        }
        end="已经到底啦"
      >
        {renderItem}
      </PagedList>
      {list.hasLoaded && (
        <FloatingTools
          tools={[
            {
              ariaLabel: '搜索反馈',
              art: 'search_feedback_icon',
              onClick: () => giveFeedback(search, results),
            },
          ]}
        />
      )}
    </div>
  )
})

const giveFeedback = ({ picture, siteIds }: PictureSearch, { keyword, isImproper, list }: PictureResults) =>
  openSearchFeedbackPage({
    keyword: isImproper ? '用户搜索的是敏感图' : keyword,
    translated: '',
    count: list.items.length,
    siteId: siteIds.length > 1 ? 'all' : (siteIds[0] ?? ''),
    picture,
  })

const OnThePicture = observer(function OnThePicture({ search }: { search: PictureSearch }) {
  const { picture, objects, chosen, searchFor, cropAgain } = search
  if (!picture) return null
  return (
    <div className="flex items-center pt-10 pr-15">
      <div className="flex min-w-0 flex-1 gap-10 sideways fades-at-start py-2 pl-15">
        <ObjectButton key={picture.url} name="整张图片" photo={picture.photo} isChosen={!chosen} onClick={() => searchFor()} />
        {objects.map((object, index) => (
          <ObjectButton
            key={object.box.join()}
            name={`图中第${index + 1}件物品`}
            photo={object.photo}
            isChosen={object === chosen}
            onClick={() => searchFor(object)}
          />
        ))}
      </div>
      <button className="flex h-44 shrink-0 items-center gap-4 pl-12 text-13 text-slate active:opacity-60" onClick={cropAgain}>
        <Crop size={16} aria-hidden />
        裁剪
      </button>
    </div>
  )
})

interface ObjectButtonProps {
  name: string
  photo: File
  isChosen: boolean
  onClick: () => void
}

function ObjectButton({ name, photo, isChosen, onClick }: ObjectButtonProps) {
  const [url] = useObjectUrls([photo])
  return (
    <button
      className="size-44 shrink-0 overflow-hidden rounded-9 bg-mist ring-1 ring-line active:opacity-70 aria-pressed:ring-2 aria-pressed:ring-ink"
      aria-label={name}
      aria-pressed={isChosen}
      onClick={onClick}
    >
      <img className="size-full object-cover" src={url} alt="" />
    </button>
  )
}

const Caption = observer(function Caption({ search: { title, picture, objects, chosen, results } }: { search: PictureSearch }) {
  if (!picture || !results) return null
  const { hasLoaded, isEmpty, failure } = results.list
  const show = () =>
    openImageViewer({
      images: [picture.photo, ...objects.map(({ photo }) => photo)],
      index: chosen ? objects.indexOf(chosen) + 1 : 0,
    })
  return (
    <button className="px-15 pt-12 text-center text-12 text-slate leading-18 active:opacity-60" onClick={show}>
      {!failure && !isEmpty && (
        <span className={`line-clamp-2 whitespace-pre-line ${hasLoaded ? '' : 'invisible'}`}>{title}</span>
      )}
      <span className="text-blue">点击查看上传的图片</span>
    </button>
  )
})
