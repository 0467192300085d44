import type { FreightOrder } from '~/api/goods/freight'
import { orderTypes } from '~/api/orders/status'
import { openActionLink } from '~/navigation/links'
import type { UserActionScene } from '~/stores/statistics'
import { GoodsRow } from '~/ui/goods/GoodsRow'
import { Button } from '~/ui/input/Button'
import { Fact } from '~/ui/layout/facts/Fact'
import { PriceText } from '~/ui/text/price/PriceText'

export function FreightOrderCard({ order, scene }: { order: FreightOrder; scene?: UserActionScene }) {
  const { pimg, pname, site_id, order_shipping_fee_jp, shipping_way, use_logistics_day } = order
  const { order_type, order_weight, total_order_weight } = order
  const isMerged = order_type === orderTypes.withChildren
  return (
    <article className="rounded-16 bg-white p-12 shadow-soft">
      <GoodsRow goods={{ pimg, pname, site_id }} onClick={null} className="">
        <PriceText prefix={isMerged ? '商品均摊运费' : '商品运费'} amount={String(order_shipping_fee_jp)} />
      </GoodsRow>
      <div className="my-9 rounded-12 bg-mist px-12 py-4">
        {isMerged && <Fact label="商品所占重量" value={`${order_weight ?? ''}g`} />}
        <Fact label="包裹出库重量" value={`${(isMerged ? total_order_weight : order_weight) ?? ''}g`} />
        <Fact label="发货物流" value={shipping_way} />
        <Fact label="物流用时" value={`${use_logistics_day ?? ''}天`} />
      </div>
      <div className="flex gap-8 *:flex-1">
        <LinkButton link={order.goods_action} scene={scene}>
          查看商品
        </LinkButton>
        <LinkButton link={order.share_action} scene={scene}>
          查看晒单
        </LinkButton>
      </div>
    </article>
  )
}

const LinkButton = ({ link, scene, children }: { link: string; scene?: UserActionScene; children: string }) => (
  <Button variant="secondary" size="small" disabled={!link} onClick={() => openActionLink(link, { scene })}>
    {children}
  </Button>
)
