import { observer } from 'mobx-react-lite'
import { useCallback, useEffect } from 'react'
import type { GoodsListItem } from '~/api/lists/goodsListItem'
import { siteIds } from '~/api/sellers/siteIds'
import { GoodsCard } from '~/ui/goods/GoodsCard'
import { watchBlocks } from '~/ui/goods/menu/blocked'
import { PagedList } from '~/ui/list/paging/PagedList'
import type { PagedQuery } from '~/ui/list/paging/PagedQuery'
import { SearchField } from '~/ui/search/SearchField'
import { EmptySearchResultView } from '~/ui/state/EmptyStateView'
import { sampleGoods } from '~/ui/state/samples'
import type { SiteGoods } from './SiteGoods'

const pullTexts = { idle: '继续下拉可以搜索当前分类', beginRefresh: '释放搜索当前分类' }

export const KindGoods = observer(function KindGoods({ site, list }: { site: SiteGoods; list: PagedQuery<GoodsListItem> }) {
  const { site_id, kinds, showsInput, hintsAtInput } = site
  useEffect(() => watchBlocks(list.remove), [list])
  const renderItem = useCallback(
    (goods: GoodsListItem) => (
      <GoodsCard goods={goods} size="small" dealsAt="picture" showsRisky={site_id !== siteIds.yahooAuctions} scene={site.scene} />
    ),
    [site, site_id],
  )
  const pullInputOut = async () => {
    site.showInput()
    await new Promise(requestAnimationFrame)
    site.input.focus()
  }
  return (
    <div className="relative flex min-w-0 flex-1 [--price-scale:0.9]">
      <PagedList
        list={list}
        columns={2}
        gap={8}
        inset={8}
        className="pr-7"
        header={showsInput && <KindSearch site={site} />}
        onRefresh={showsInput ? undefined : pullInputOut}
        refreshTexts={showsInput ? undefined : pullTexts}
        sample={sampleGoods}
        empty={<EmptySearchResultView of={site} />}
      >
        {renderItem}
      </PagedList>
      {hintsAtInput && kinds && (
        <p
          className="pointer-events-none absolute inset-x-0 top-10 mx-auto w-fit animate-[fade-in_300ms_2s_reverse_both] rounded-full whitespace-nowrap bg-white px-12 py-3 text-[min(var(--text-12),4vw)] text-slate shadow-soft"
          onAnimationEnd={site.endHint}
        >
          下拉可以搜索当前分类哦~
        </p>
      )}
    </div>
  )
})

const KindSearch = ({ site }: { site: SiteGoods }) => (
  <div className="flex px-8 pt-8">
    <SearchField
      input={site.input}
      onSearch={site.search}
      onClear={site.search}
      hint="可以搜索当前分类下的商品"
      button={false}
      boxColor="bg-white"
    />
  </div>
)
