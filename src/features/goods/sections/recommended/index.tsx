import { useEffect, useLayoutEffect, useRef } from 'react'
import type { RecommendGoodsItem } from '~/api/content/pages'
import { RecommendedCard } from '~/features/recommended/RecommendedCard'
import { sendUserActionEvent } from '~/stores/statistics'
import { onBlocked } from '~/ui/goods/blocked'
import { PagedItems } from '~/ui/list/paging/PagedItems'
import { scrollerOf } from '~/ui/list/Scroller'
import type { SectionProps } from '../sections'

/** What others buy, without an end. */
export default function Recommended({ page }: SectionProps) {
  const { recommended: list } = page.more
  const title = page.places.recommended
  const scroller = useRef<HTMLElement>(null)
  useLayoutEffect(() => {
    scroller.current = scrollerOf(title.current)
  }, [title])
  useEffect(() => list && onBlocked(list.remove), [list])
  useEffect(() => {
    if (!title.current) return
    const watcher = new IntersectionObserver(([look]) => {
      if (!look?.isIntersecting) return
      void sendUserActionEvent({ ns: 'reco', mt: 'reco', ent: 'goods_detail', pos: '0' })
      watcher.disconnect()
    })
    watcher.observe(title.current)
    return () => watcher.disconnect()
  }, [title])
  if (!list || list.isEmpty) return null
  return (
    <section>
      <div ref={title}>
        <h2 className="p-15 font-semibold text-16">大家都在买</h2>
      </div>
      <PagedItems list={list} scroller={scroller} columns={2}>
        {draw}
      </PagedItems>
    </section>
  )
}

const draw = (goods: RecommendGoodsItem) => (
  <RecommendedCard key={goods.pid} goods={goods} scene={{ kind: 'goodsDetailRecommendGoodsV2' }} onOpen={reportOpened} />
)

const reportOpened = () => sendUserActionEvent({ ns: 'reco', mt: 'goods', ent: 'goods_detail' })
