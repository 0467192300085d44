import { observer } from 'mobx-react-lite'
import { useCallback } from 'react'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { GoodsPhoto } from '~/ui/goods/GoodsPhoto'
import { Button } from '~/ui/input/Button'
import { Page } from '~/ui/layout/Page'
import { Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { PagedList } from '~/ui/list/paging/PagedList'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { blankPicture } from '~/ui/state/samples'
import { TagChip } from '~/ui/text/tags/TagChip'
import { BlockedList } from './BlockedList'
import type { BlockedEntry, BlockedKind } from './kinds'

export default observer(function BlockedPage({ kind }: LayerProps<{ kind: BlockedKind }>) {
  const state = usePageState(() => new BlockedList(kind))
  const renderItem = useCallback(
    (item: BlockedEntry, index: number) => (
      <div>
        {state.isFirstOfDay(index) && <h2 className="px-15 pt-15 text-13 text-slate tabular-nums">{item.blockedAt}</h2>}
        <BlockedRow item={item} onUnblock={() => state.unblock(item)} />
      </div>
    ),
    [state],
  )
  return (
    <Page background="bg-ground">
      <TitleBar title={`已屏蔽${state.noun}`} />
      <PagedList
        list={state.list}
        sample={sample}
        empty={<EmptyStateView picture="blocked" text={`(•́へ•́╬)\n暂无已屏蔽${state.noun}`} />}
      >
        {renderItem}
      </PagedList>
    </Page>
  )
})

const sample: BlockedEntry = {
  id: '',
  name: '两行文字那么长的商品名称，后面还有一些说明文字',
  picture: blankPicture,
  siteId: '',
  siteName: '站点',
  blockedAt: '',
  open: () => {},
  unblock: async () => {},
}

const BlockedRow = ({ item, onUnblock }: { item: BlockedEntry; onUnblock: () => unknown }) => (
  <Section className="flex flex-wrap items-center justify-end gap-x-12 pr-15 text-14">
    <button
      data-tappable-label
      className="flex min-w-0 flex-[1_1_14em] items-center gap-12 py-12 pl-15 text-left active:opacity-60"
      onClick={item.open}
    >
      <span className="size-56 shrink-0 overflow-hidden rounded-12 bg-mist">
        <GoodsPhoto goods={{ pimg: item.picture, site_id: item.siteId }} />
      </span>
      <span className="grid min-w-0 justify-items-start gap-4">
        <span className="wrap-anywhere line-clamp-2 text-14 leading-19">{item.name}</span>
        <TagChip tag={{ text: item.siteName, bg_color: '#f5f5f5', fg_color: '#6e6e6e' }} />
      </span>
    </button>
    <Button variant="secondary" size="small" className="my-12" ariaLabel={`解除屏蔽${item.name}`} onClick={onUnblock}>
      解除屏蔽
    </Button>
  </Section>
)
