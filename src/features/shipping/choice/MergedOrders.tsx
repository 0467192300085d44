import type { SubOrder } from '~/api/shipping/choice'
import { GoodsPictures } from '~/ui/goods/GoodsPictures'
import { Fold } from '~/ui/layout/rows/Fold'
import { yenText } from '~/ui/text/price/amounts'

/** What lies in the parcel now. */
export const MergedOrders = ({ orders }: { orders: SubOrder[] }) => {
  const all = `共${orders.length}笔订单`
  return (
    <Fold items={orders} shown={3} openText={all} closeText={all}>
      {({ shop_name, order_price_jp, goods_count, order_goods_list }, place) => (
        <section key={place} className="mx-15 border-fog py-12 not-first:border-t">
          <header className="mb-8 flex flex-wrap items-baseline gap-x-12">
            <h2 className="truncate font-medium text-15">{shop_name}</h2>
            <span className="ml-auto text-13 tabular-nums">
              <small className="text-12 text-slate">订单总额：</small>
              {yenText(order_price_jp)}
            </span>
          </header>
          <GoodsPictures goods={order_goods_list} count={goods_count} />
        </section>
      )}
    </Fold>
  )
}
