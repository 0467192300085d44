import type { ReactNode } from 'react'
import type { ServiceOffer as Offer } from '~/api/aftersales/services'
import { countPieces } from '~/api/orders/orderGoods'
import { OrderGoodsCard } from '~/features/orders/OrderGoodsCard'
import { Fact } from '~/ui/layout/facts/Fact'
import { Collapsible } from '~/ui/layout/rows/Collapsible'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { openImageViewer } from '~/ui/photo/openers'
import { RetryNetworkImage } from '~/ui/picture/RetryNetworkImage'
import { blankPicture, sampleStoredLine } from '~/ui/state/samples'
import { HtmlContentView } from '~/ui/text/html/HtmlContentView'

interface ServiceOfferProps {
  order_sn: string
  offer: Offer
  /** Shows the prices of the goods in this order, instead of those in the shop. */
  showsGoodsPrice?: boolean
  weight: ReactNode
  /** The title above the example. */
  title: string
}

export const ServiceOffer = ({ order_sn, offer, showsGoodsPrice, weight, title }: ServiceOfferProps) => {
  const { order_goods_list, service_tip, example_pic } = offer
  const all = `共${countPieces(order_goods_list)}件商品`
  return (
    <>
      <Section className="py-10">
        <div className="px-15">
          <Fact label="订单编号：" value={order_sn} />
        </div>
        <Collapsible items={order_goods_list} visibleCount={1} openText={all} closeText={all}>
          {(line, index) => (
            <OrderGoodsCard
              key={line.order_goods_id || index}
              line={line}
              order_sn={order_sn}
              showsGoodsPrice={showsGoodsPrice}
              onClick={null}
            />
          )}
        </Collapsible>
        <div className="px-15">{weight}</div>
      </Section>
      <Section>
        {service_tip && <HtmlContentView html={service_tip} className="mb-15 border-line border-b pb-15 text-14 leading-21" />}
        <SectionHeader title={title} />
        {example_pic && (
          <button className="mt-10 block w-full active:opacity-80" onClick={() => openImageViewer({ images: [example_pic] })}>
            <RetryNetworkImage imageUrl={example_pic} className="h-225 w-full rounded-12" alt={title} />
          </button>
        )}
      </Section>
    </>
  )
}

export const sampleOffer = {
  order_goods_list: [sampleStoredLine],
  order_info: { goods_weight: '1280' },
  service_tip: '两行文字那么长的说明，仓库会做什么，什么时候做，做完以后在哪里能看到结果。',
  example_pic: blankPicture,
}
