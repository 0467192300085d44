import { ChevronRight } from 'lucide-react'
import type { ChildOrder } from '~/api/orders/order'
import { GoodsPictures } from '~/ui/goods/GoodsPictures'
import { OwnTap, Tappable } from '~/ui/input/Tappable'
import { rowLine } from '~/ui/layout/rows/Rows'
import { Section } from '~/ui/layout/Section'
import { yenText } from '~/ui/text/price/amounts'
import { openOrderDetailPage, openSubOrderDetailPage } from '../openers'

const inside = '9'

/** The orders that travel as one, or that an order was split into. Whatever travels by itself opens with all that can be done with it. */
export const Children = ({ orders }: { orders: ChildOrder[] }) => (
  <Section className="">
    {orders.map(({ order_sn, status, shop, order_price_jp, goods_list, goods_count }) => (
      <Tappable
        key={order_sn}
        className={`px-15 py-12 tapped:opacity-60 ${rowLine}`}
        onClick={() => (status === inside ? openSubOrderDetailPage : openOrderDetailPage)({ order_sn })}
      >
        <header className="flex items-center gap-4">
          <OwnTap when className="mr-auto truncate font-semibold text-16">
            {shop?.name || order_sn}
          </OwnTap>
          <span className="shrink-0 pl-8 text-13 tabular-nums">
            <small className="text-12 text-slate">订单总额：</small>
            {yenText(order_price_jp)}
          </span>
          <ChevronRight size={18} strokeWidth={1.5} className="-mr-4 shrink-0 text-ash" aria-hidden />
        </header>
        <div className="mt-10">
          <GoodsPictures goods={goods_list.map(({ pimg, site_id }) => ({ pimg, site_id }))} count={goods_count} />
        </div>
      </Tappable>
    ))}
  </Section>
)
