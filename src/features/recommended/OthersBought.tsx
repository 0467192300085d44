import { observer } from 'mobx-react-lite'
import { type Ref, useCallback, useEffect, useLayoutEffect, useRef } from 'react'
import type { RecommendGoodsItem } from '~/api/goods/recommended'
import { foreground } from '~/device/foreground'
import { observeVisibility } from '~/device/observeVisibility'
import { sendUserActionEvent, type UserActionScene } from '~/stores/statistics'
import { watchBlocks } from '~/ui/goods/menu/blocked'
import { GoodsLongPressMenu } from '~/ui/goods/menu/GoodsLongPressMenu'
import { PagedItems } from '~/ui/list/paging/PagedItems'
import type { PagedQuery } from '~/ui/list/paging/PagedQuery'
import { scrollerOf } from '~/ui/list/Scroller'
import { RecommendedCard } from './RecommendedCard'

interface OthersBoughtProps {
  list: PagedQuery<RecommendGoodsItem>
  /** For statistics. */
  page: 'goods_detail' | 'order_detail'
  scene: UserActionScene
  ref?: Ref<HTMLElement>
}

export const OthersBought = observer(function OthersBought({ list, page, scene, ref }: OthersBoughtProps) {
  const hasGoods = list.items.length > 0
  const isMissing = list.isEmpty || (!list.hasLoaded && Boolean(list.failure))
  const title = useRef<HTMLHeadingElement>(null)
  const scroller = useRef<HTMLElement>(null)
  useLayoutEffect(() => {
    scroller.current = scrollerOf(title.current)
  }, [])
  useEffect(() => watchBlocks(list.remove), [list])
  const { isActive } = foreground
  useEffect(() => {
    if (!title.current || !hasGoods || !isActive) return
    return observeVisibility(title.current, ({ isIntersecting }) => {
      if (isIntersecting) void sendUserActionEvent({ ns: 'reco', mt: 'reco', ent: page, pos: '0' })
    })
  }, [page, hasGoods, isActive])
  const { kind } = scene
  const renderItem = useCallback(
    (goods: RecommendGoodsItem) => (
      <GoodsLongPressMenu goods={goods} scene={{ kind }}>
        <RecommendedCard
          goods={goods}
          scene={{ kind }}
          showsSite
          onOpen={() => sendUserActionEvent({ ns: 'reco', mt: 'goods', ent: page })}
        />
      </GoodsLongPressMenu>
    ),
    [kind, page],
  )
  return (
    <section ref={ref} className={isMissing ? 'hidden' : ''}>
      <h2 ref={title} className="p-15 font-semibold text-16">
        大家都在买
      </h2>
      <PagedItems list={list} scroller={scroller} columns={2}>
        {renderItem}
      </PagedItems>
    </section>
  )
})
