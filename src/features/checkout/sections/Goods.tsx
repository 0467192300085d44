import { ChevronRight, ShieldCheck } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type ReactElement, useState } from 'react'
import { hasAnyService } from '~/api/checkout/serviceKinds'
import { countPieces, type OrderGoodsLine } from '~/api/orders/orderGoods'
import { OrderGoodsLineCard } from '~/ui/goods/OrderGoodsLineCard'
import { Collapsible } from '~/ui/layout/rows/Collapsible'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { sampleLine } from '~/ui/state/samples'
import { Skeleton } from '~/ui/state/skeletons'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'
import type { Checkout } from '../Checkout'
import type { GoodsPreview } from '../openers'
import { FragileRisk } from './FragileRisk'

export const Goods = observer(function Goods({ checkout }: { checkout: Checkout }) {
  const { preview, args } = checkout
  const expansion = useState(false)
  if (!preview) return <GoodsPreviewList preview={args.goodsPreview} />
  const { shop_list, goods_list, fragile_preview, detail } = preview
  if (!goods_list.length) return null
  const count = detail.goods_count || goods_list.length
  return (
    <Section className="pt-12">
      {shop_list.length < 2 && shop_list[0]?.name && <SectionHeader title={shop_list[0].name} className="px-15" />}
      <Lines lines={goods_list} count={count}>
        {(line) => (
          <OrderGoodsLineCard
            key={line.id + line.pid}
            goods={line.goods}
            sharedExpansion={expansion}
            name={line.pname}
            price={line.goods?.goods_price_jp || line.price_jp}
            count={line.buy_count}
            presale={line.presale_time}
            onClick={null}
          >
            <Services line={line} isAlwaysOffered={!checkout.kind.isReviewed} onClick={() => checkout.chooseServices(line)} />
          </OrderGoodsLineCard>
        )}
      </Lines>
      {fragile_preview?.has_wait_fragile && <FragileRisk checkout={checkout} />}
    </Section>
  )
})

interface LinesProps<Line> {
  lines: Line[]
  /** The number of pieces in the order. */
  count: number
  children: (line: Line, index: number) => ReactElement
}

const Lines = <Line,>({ lines, count, children }: LinesProps<Line>) => {
  const all = `共${count}件商品`
  return (
    <Collapsible items={lines} visibleCount={2} openText={all} closeText={all}>
      {children}
    </Collapsible>
  )
}

interface ServicesProps {
  line: OrderGoodsLine
  /** Otherwise, services are only offered if the back end sends a text about them. */
  isAlwaysOffered: boolean
  onClick: () => unknown
}

const Services = ({ line, isAlwaysOffered, onClick }: ServicesProps) => {
  const text = line.value_add_service?.value_add_text
  const areChosen = hasAnyService(line)
  if (!text && !isAlwaysOffered) return null
  return (
    <button
      className={`tap-margin-10/8 flex max-w-full items-center gap-4 self-start text-12 leading-17 active:opacity-60 ${areChosen ? 'text-green' : 'text-slate'}`}
      onClick={() => onClick()}
    >
      {areChosen && <ShieldCheck size={14} className="shrink-0" aria-hidden />}
      <span className="truncate">{text ? <HtmlContentView html={text} className="inline" /> : '可选服务'}</span>
      <ChevronRight size={14} strokeWidth={1.5} className="-ml-2 shrink-0" aria-hidden />
    </button>
  )
}

const GoodsPreviewList = ({ preview = [sampleLine] }: { preview?: GoodsPreview[] }) => {
  const [shop, ...others] = new Set(preview.map(({ shop_name }) => shop_name))
  return (
    <Section className="pt-12">
      {!others.length &&
        (shop ? (
          <SectionHeader title={shop} className="px-15" />
        ) : (
          <Skeleton children={<SectionHeader title="一家店铺" className="px-15" />} />
        ))}
      <Lines lines={preview} count={countPieces(preview)}>
        {(goods, index) => (
          <OrderGoodsLineCard key={index} goods={goods} price={goods.price_jp} count={goods.buy_count} onClick={null}>
            <Skeleton children={<p className="w-fit text-12 leading-17">可选服务</p>} />
          </OrderGoodsLineCard>
        )}
      </Lines>
    </Section>
  )
}
