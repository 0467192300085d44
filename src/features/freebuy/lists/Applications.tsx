import { observer } from 'mobx-react-lite'
import { useCallback } from 'react'
import { atFault, type FreePurchaseOrder, freePurchaseOrder } from '~/api/freebuy/freePurchase'
import { openOrderDetailPage } from '~/features/orders/openers'
import { OrderGoodsLineCard } from '~/ui/goods/OrderGoodsLineCard'
import { Tappable } from '~/ui/input/Tappable'
import { Section } from '~/ui/layout/Section'
import { PagedList } from '~/ui/list/paging/PagedList'
import type { PagedQuery } from '~/ui/list/paging/PagedQuery'
import { EmptyStateView } from '~/ui/state/EmptyStateView'
import { sampleGoods } from '~/ui/state/samples'
import { OrderNumber } from '~/ui/text/OrderNumber'
import { Tag } from '~/ui/text/tags/Tag'
import { fullTime } from '~/ui/text/time/dates'
import { type FreePurchaseListTab, openFreePurchaseLinkPage } from '../openers'
import { AmountDue } from './AmountDue'
import { useEachMinute } from './useEachMinute'

const addGoods = { text: '添加商品', act: () => openFreePurchaseLinkPage() }

const nothing: Partial<Record<FreePurchaseListTab, string>> = {
  pendingReview: '啊哦，当前暂无待审核商品~',
  pendingPay: '啊哦，当前暂无待支付商品~',
  refunding: '啊哦，当前暂无审核失败商品~',
}

interface ApplicationsProps {
  list: PagedQuery<FreePurchaseOrder>
  tab: FreePurchaseListTab
}

export const Applications = observer(function Applications({ list, tab }: ApplicationsProps) {
  // The service reviews applications at any time, so the list reloads each minute.
  useEachMinute(() => tab === 'pendingReview' && list.items.length > 0 && list.catchUp())
  const renderItem = useCallback((order: FreePurchaseOrder) => <Application order={order} tab={tab} list={list} />, [tab, list])
  return (
    <PagedList
      list={list}
      sample={sample}
      gap={0}
      empty={<EmptyStateView picture="error_empty_order" text={nothing[tab]} action={addGoods} />}
    >
      {renderItem}
    </PagedList>
  )
})

const sample = freePurchaseOrder({
  order_sn: 'CX300000010001',
  order_price_jp: '12800',
  order_price_rmb: '617',
  updated_at: '2025-12-28 08:12:00',
  shop_info: { name: '店铺名称' },
  order_goods_list: [{ ...sampleGoods, final_price_jp: '12800', buy_count: 1 }],
})

interface ApplicationProps extends ApplicationsProps {
  order: FreePurchaseOrder
}

/** A tap only opens the application once it is an order. */
const Application = ({ order, tab, list }: ApplicationProps) => {
  const { order_sn, shop_info, order_goods_list } = order
  const isRefused = tab === 'refunding'
  return (
    <Section className="overflow-clip">
      <Tappable onClick={tab === 'pendingPay' ? () => openOrderDetailPage({ order_sn }) : undefined}>
        <header className="flex flex-wrap items-center justify-between gap-x-12 px-15 pt-12">
          <h2 className="max-w-full truncate font-semibold text-16">{shop_info?.name}</h2>
          <OrderNumber sn={order_sn} />
        </header>
        {order_goods_list.map((goods, index) => (
          <OrderGoodsLineCard
            key={index}
            goods={goods}
            onClick={null}
            className="px-15 pt-12"
            firstTag={isRefused && goods.enable === atFault && <Tag tone="warning">审核失败</Tag>}
            price={goods.final_price_jp}
            count={goods.buy_count}
          />
        ))}
        {isRefused ? <Refusal order={order} /> : <AmountDue order={order} canPay={tab === 'pendingPay'} onOver={list.catchUp} />}
      </Tappable>
    </Section>
  )
}

const Refusal = ({ order: { reason_desc, updated_at } }: { order: FreePurchaseOrder }) => (
  <footer className="mx-15 mt-12 flex flex-wrap items-baseline justify-end gap-x-12 gap-y-4 border-line border-t py-12">
    <p className="min-w-[11em] flex-1 font-medium text-14 text-amber leading-20">{reason_desc}</p>
    <small className="shrink-0 text-12 text-slate">{fullTime(updated_at)}</small>
  </footer>
)
