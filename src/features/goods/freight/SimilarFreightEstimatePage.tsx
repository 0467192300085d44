import { observer } from 'mobx-react-lite'
import { type RefObject, useEffect, useRef, useState } from 'react'
import type { GoodsModel } from '~/api/goods'
import { nameOf } from '~/api/goods/model'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Art } from '~/ui/art/Art'
import { GoodsRow } from '~/ui/goods/GoodsRow'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { smoothScrollTo } from '~/ui/list/smoothScroll'
import { ListSkeleton } from '~/ui/state/skeletons'
import { PriceText } from '~/ui/text/price/PriceText'
import { TypewriterText } from '~/ui/text/reveal'
import type { SimilarFreightArgs } from '../openers'
import { FreightAnswer } from './FreightAnswer'
import { SimilarFreight } from './SimilarFreight'

export default observer(function SimilarFreightEstimatePage({ args }: LayerProps<SimilarFreightArgs>) {
  const freight = usePageState(() => new SimilarFreight(args))
  const { goods, quick, precise } = freight
  const [hasAnswered, setHasAnswered] = useState(false)
  const page = useRef<HTMLDivElement>(null)
  const talk = useRef<HTMLDivElement>(null)
  const follow = useFollowing(page, talk)
  const askMore = () => {
    follow()
    freight.estimatePrecisely()
  }
  return (
    <Page ref={page} background="bg-ground">
      <TitleBar title="同类商品运费预估" />
      <div ref={talk} className="flex flex-col gap-12 px-15 pt-15">
        {(goods || !quick.failure) && <Goods goods={goods} />}
        <FreightAnswer
          question="帮我查找同类商品运费"
          estimate={quick}
          siteId={goods?.site_id}
          scene={args.scene}
          onFinished={() => setHasAnswered(true)}
        />
        {hasAnswered && <Proposal isTaken={Boolean(precise)} onTake={askMore} />}
        {precise && (
          <FreightAnswer
            question="使用AI筛选出更精准的同类商品运费"
            estimate={precise}
            siteId={goods?.site_id}
            scene={args.scene}
          />
        )}
      </div>
    </Page>
  )
})

/** Keeps the end of a growing chat in view, until the user scrolls. Returns a function that starts this again. */
function useFollowing(page: RefObject<HTMLElement | null>, talk: RefObject<HTMLElement | null>) {
  const isFollowing = useRef(true)
  useEffect(() => {
    const scroller = page.current
    if (!scroller || !talk.current) return
    const leave = () => {
      isFollowing.current = false
    }
    const watcher = new ResizeObserver(() => isFollowing.current && smoothScrollTo(scroller, { top: scroller.scrollHeight }))
    watcher.observe(talk.current)
    scroller.addEventListener('wheel', leave, { passive: true })
    scroller.addEventListener('touchmove', leave, { passive: true })
    return () => {
      watcher.disconnect()
      scroller.removeEventListener('wheel', leave)
      scroller.removeEventListener('touchmove', leave)
    }
  }, [page, talk])
  return () => {
    isFollowing.current = true
  }
}

const Goods = ({ goods }: { goods?: GoodsModel }) => (
  <div className="rounded-16 bg-white shadow-soft">
    {goods ? (
      <GoodsRow goods={goods} name={nameOf(goods)} onClick={null} className="p-12">
        <PriceText amount={goods.final_price_jp} />
      </GoodsRow>
    ) : (
      <ListSkeleton count={1} />
    )}
  </div>
)

function Proposal({ isTaken, onTake }: { isTaken: boolean; onTake: () => void }) {
  const [isAnnounced, setIsAnnounced] = useState(false)
  return (
    <>
      <p className="text-12 text-slate">
        <TypewriterText text="你可能还想问？" onFinished={() => setIsAnnounced(true)} />
      </p>
      {isAnnounced && (
        <button
          className="flex items-center gap-6 self-start rounded-16 rounded-bl-3 bg-white px-12 py-9 text-left text-14 enabled:active:opacity-60"
          disabled={isTaken}
          onClick={onTake}
        >
          <Art name="chat_ diamond_icon" className="size-18 shrink-0" />
          <TypewriterText text="是否需要筛选出更精准的相似订单信息？" />
        </button>
      )}
    </>
  )
}
