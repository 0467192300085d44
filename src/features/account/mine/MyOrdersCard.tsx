import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { orderListTabs } from '~/api/orders/tabs'
import { openFreePurchaseListPage } from '~/features/freebuy/openers'
import { type OrderListTab, openOrderListPage } from '~/features/orders/openers'
import { sendUserActionEvent } from '~/stores/statistics'
import { personalCenter } from '~/stores/user/personalCenter'
import { useGuides } from '~/ui/guide/useGuides'
import { EntryCard, MineEntryTile } from './EntryCard'

const tiles = [
  { tab: 'paid', label: '已支付', icon: 'wallet' },
  { tab: 'inHouse', label: '已入库', icon: 'gift' },
  { tab: 'pendingReceive', label: '待收货', icon: 'truck' },
  { tab: 'pendingExhibition', label: '待晒单', icon: 'hand_bill' },
] as const

export const MyOrdersCard = observer(function MyOrdersCard() {
  const { order_stat, free_purchase_info } = personalCenter.value ?? {}
  const openTab = (tab: OrderListTab) => {
    sendUserActionEvent({ ns: 'profile', mt: 'go_order', tai: orderListTabs[tab] })
    openOrderListPage({ tab })
  }
  const card = useRef<HTMLElement>(null)
  const hasOrders = Object.values(order_stat ?? {}).some(Boolean)
  useGuides(hasOrders, [
    ['mineOrderTip', card],
    ['mineFreebuyTip', card],
  ])
  const openFreePurchases = () => openFreePurchaseListPage({ tab: 'pendingPay' })
  return (
    <EntryCard ref={card} title="我的订单" dot="[--dot:var(--color-yellow)]" onAll={() => openOrderListPage()}>
      {tiles.map(({ tab, label, icon }) => (
        <MineEntryTile
          key={tab}
          label={label}
          icon={icon}
          count={order_stat?.[orderListTabs[tab]]}
          waits={tab === 'inHouse' && Boolean(order_stat?.[orderListTabs[tab]])}
          onClick={() => openTab(tab)}
        />
      ))}
      <MineEntryTile
        label="悦拾购"
        icon="order_free_buy_icon"
        count={free_purchase_info?.wait_pay_count}
        onClick={openFreePurchases}
      />
    </EntryCard>
  )
})
