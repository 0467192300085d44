import { BrushCleaning } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type RefObject, useRef } from 'react'
import type { Footprint } from '~/api/lists/footPrint'
import { useLink, usePageState } from '~/navigation/LayersView'
import { openActionLink } from '~/navigation/links'
import { GoodsPicture } from '~/ui/goods/GoodsPicture'
import { Tappable, TappableLabel } from '~/ui/input/Tappable'
import { Page } from '~/ui/layout/Page'
import { Section } from '~/ui/layout/Section'
import { TitleBar, TitleBarButton } from '~/ui/layout/TitleBar'
import { ListFooter } from '~/ui/list/paging/ListFooter'
import { ItemGrid } from '~/ui/list/rows/ItemGrid'
import { Scroller } from '~/ui/list/Scroller'
import { EmptyStateView, goShopping } from '~/ui/state/EmptyStateView'
import { PendingView } from '~/ui/state/PendingView'
import { sampleGoods } from '~/ui/state/samples'
import { Skeleton } from '~/ui/state/skeletons'
import { PriceText } from '~/ui/text/price/PriceText'
import { Tag } from '~/ui/text/tags/Tag'
import { BrowsingHistory } from './BrowsingHistory'

export default observer(function BrowsingHistoryPage() {
  const history = usePageState(() => new BrowsingHistory())
  const scroller = useRef<HTMLDivElement>(null)
  useLink('vo://mall/browsing_history')
  return (
    <Page background="bg-ground">
      <TitleBar
        title="我的足迹"
        actions={
          history.days.length > 0 && (
            <TitleBarButton ariaLabel="清空足迹" onClick={history.clear}>
              <BrushCleaning size={20} strokeWidth={1.75} />
            </TitleBarButton>
          )
        }
      />
      <Scroller ref={scroller} onRefresh={history.list.refresh}>
        <Days history={history} scroller={scroller} />
      </Scroller>
    </Page>
  )
})

interface DaysProps {
  history: BrowsingHistory
  scroller: RefObject<HTMLDivElement | null>
}

const Days = observer(function Days({ history: { list, days }, scroller }: DaysProps) {
  if (!list.hasLoaded)
    return (
      <PendingView failure={list.failure} onRetry={list.refresh}>
        <PageSkeleton />
      </PendingView>
    )
  if (!days.length && !list.hasMore)
    return <EmptyStateView picture="history" text={'（￣～￣;）\n您还没有浏览过商品，快去首页看看吧~'} action={goShopping} />
  return (
    <>
      {days.map(({ day, entries }) => (
        <Section key={day} className="pb-6">
          <h2 className="sticky top-0 z-1 rounded-t-16 bg-white px-15 pt-12 pb-9 font-semibold text-16 tabular-nums">{day}</h2>
          <ItemGrid items={entries} renderItem={renderItem} columns={3} gap={9} inset={15} />
        </Section>
      ))}
      <ListFooter list={list} scroller={scroller} />
    </>
  )
})

const renderItem = ({ goods, created_at }: Footprint) => <SeenGoods key={`${created_at} ${goods?.pid}`} goods={goods} />

const SeenGoods = ({ goods }: Pick<Footprint, 'goods'>) => {
  if (!goods) return null
  const { action, pname, final_price_jp, auction, site_name, stock_validate_msg } = goods
  const open = () => openActionLink(action, { scene: { kind: 'footPrintGoods' }, goods })
  return (
    <Tappable
      className="flex min-w-0 flex-col items-start pb-6 after:-inset-x-5 tapped:opacity-80"
      onClick={action ? open : undefined}
    >
      <h3 className="wrap-anywhere mt-6 w-full min-h-[2lh] text-13 leading-18">
        <TappableLabel isTappable={Boolean(action)} className="block">
          <span className="line-clamp-2">{pname}</span>
        </TappableLabel>
      </h3>
      <p className="mt-2 mb-4">
        <PriceText
          prefix={auction && '现价'}
          prefixSize={12}
          amount={final_price_jp}
          size={15}
          tone={stock_validate_msg ? 'grey' : 'red'}
        />
      </p>
      {site_name && (
        <Tag>
          <span className="truncate">{site_name}</span>
        </Tag>
      )}
      {/* The name comes first in the markup, so a screen reader says it before the marks on the picture. */}
      <div className="-order-1 w-full overflow-clip rounded-12">
        <GoodsPicture goods={goods} />
      </div>
    </Tappable>
  )
}

const PageSkeleton = () => (
  <Section className="px-15 pt-45">
    <Skeleton count={12} className="grid grid-cols-3 gap-9">
      <SeenGoods goods={{ ...sampleGoods, final_price_jp: '12800', site_name: '站点' }} />
    </Skeleton>
  </Section>
)
