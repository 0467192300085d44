import customs from '@lobehub/fluent-emoji-3d/assets/1f6c3.webp'
import { observer } from 'mobx-react-lite'
import { useRef, useState } from 'react'
import { flushSync } from 'react-dom'
import { goodsOf } from '~/api/orders/orderGoods'
import type { CustomsReport } from '~/api/shipping/tax'
import { openOrderAction } from '~/features/orders/openers'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Art } from '~/ui/art/Art'
import { TipBubble } from '~/ui/art/TipBubble'
import { PageCarousel } from '~/ui/carousel/PageCarousel'
import { GoodsPhoto } from '~/ui/goods/GoodsPhoto'
import { Button } from '~/ui/input/Button'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Page } from '~/ui/layout/Page'
import { TitleBar } from '~/ui/layout/TitleBar'
import { saveAsPicture } from '~/ui/photo/saveAsPicture'
import { QueryView } from '~/ui/state/QueryView'
import { RowsSkeleton } from '~/ui/state/skeletons'
import { isNonZeroNumber } from '~/ui/text/format'
import '../turnsOnce.css'
import { CustomsPaper } from './CustomsPaper'
import { PaperFacts } from './PaperFacts'
import { Seal } from './Seal'

export default observer(function CustomsReportPage({ order_sn, pid }: LayerProps<{ order_sn: string; pid?: string }>) {
  const paper = usePageState(() => new CustomsPaper(order_sn, pid))
  const card = useRef<HTMLDivElement>(null)
  const [isOpen, setIsOpen] = useState(false)
  const save = () => {
    // Expands all facts, so that the saved picture has them.
    flushSync(() => setIsOpen(true))
    return saveAsPicture(card.current, '#e3f2ea')
  }
  return (
    <Page background="bg-[linear-gradient(#cfeadb,var(--color-ground)_60%)]">
      <TitleBar hiddenTitle="报关单" background="bg-transparent" />
      <QueryView
        query={paper.report}
        fallbackAction={openOrderAction(order_sn)}
        skeleton={<RowsSkeleton count={8} className="mx-15 rounded-16 bg-white" />}
      >
        {(report) => (
          <>
            <div ref={card} className={`turns-once flex flex-col p-15 pt-6 ${isOpen ? '' : 'min-h-540 shrink'}`}>
              <Card paper={paper} report={report} isOpen={isOpen} onOpen={() => setIsOpen(true)} />
            </div>
            <BottomBar>
              <Button size="large" className="flex-1" onClick={save}>
                保存截图
              </Button>
            </BottomBar>
          </>
        )}
      </QueryView>
    </Page>
  )
})

interface CardProps {
  paper: CustomsPaper
  report: CustomsReport
  isOpen: boolean
  onOpen: () => void
}

const Card = observer(function Card({ paper, report, isOpen, onOpen }: CardProps) {
  const { list, order_goods_list, parcel_tax_fee_jp } = report
  const { index, goods, code, show } = paper
  return (
    <article className="relative flex min-h-0 flex-1 flex-col overflow-clip rounded-16 bg-white shadow-float">
      <header className="flex items-center gap-10 px-15 pt-15">
        <Art name="home_logo" />
        <i className="h-15 w-1 bg-line" />
        <img src={customs} alt="海关" className="size-28" />
      </header>
      <Seal className="absolute top-12 right-12 z-1">{isNonZeroNumber(parcel_tax_fee_jp) ? '已代缴清关' : '已清关'}</Seal>
      <PageCarousel
        pageCount={order_goods_list.length}
        page={index}
        onPage={show}
        showPageIndicator={false}
        className="mt-9 h-184 shrink-0"
      >
        {(index) => (
          <div className="mx-auto size-184 overflow-hidden rounded-12">
            {order_goods_list[index] && <GoodsPhoto goods={goodsOf(order_goods_list[index])} />}
          </div>
        )}
      </PageCarousel>
      {order_goods_list.length > 1 && <Strip goods={order_goods_list} index={index} onChoose={show} />}
      <h1 className="mt-12 line-clamp-2 shrink-0 px-15 text-center font-semibold text-16 leading-22">{goods?.pname}</h1>
      <p className="mx-15 mt-12 shrink-0">
        <TipBubble tail="top" className="rounded-12 bg-mint px-12 py-9 text-center font-medium text-14 text-green">
          商品已完成清关手续，正常进入国内配送流程
        </TipBubble>
      </p>
      <PaperFacts list={list} isOpen={isOpen} onOpen={onOpen} />
      <footer className="mx-15 flex min-h-78 shrink-0 items-center gap-12 border-line border-t border-dashed py-12">
        {code && (
          <>
            <img src={code} alt="" className="size-54" />
            <span className="text-13 text-slate">扫码浏览商品</span>
          </>
        )}
      </footer>
    </article>
  )
})

interface StripProps {
  goods: CustomsReport['order_goods_list']
  index: number
  onChoose: (index: number) => void
}

const Strip = ({ goods, index, onChoose }: StripProps) => (
  <div className="mx-auto flex max-w-full shrink-0 gap-8 sideways px-15 pt-9">
    {goods.map((line, place) => (
      <button
        key={line.order_goods_id || place}
        className="relative shrink-0 overflow-hidden rounded-9 after:absolute after:inset-0 after:rounded-9 after:ring-ink after:ring-inset active:opacity-80 aria-pressed:after:ring-2"
        aria-label={line.pname}
        aria-pressed={place === index}
        onClick={() => onChoose(place)}
      >
        <span className="block size-42">
          <GoodsPhoto goods={goodsOf(line)} />
        </span>
      </button>
    ))}
  </div>
)
