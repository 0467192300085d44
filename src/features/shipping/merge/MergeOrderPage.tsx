import { observer } from 'mobx-react-lite'
import { cardPages } from '~/api/content/cardPages'
import { type CombineOrderList, combineOrderList } from '~/api/orders/merging'
import { orderStatus } from '~/api/orders/status'
import { openCardPage } from '~/features/cards/openers'
import { ServiceButton } from '~/features/otherApps/ServiceButton'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { CheckBox } from '~/ui/input/CheckBox'
import { AddressChoice } from '~/ui/layout/AddressChoice'
import { BottomBar } from '~/ui/layout/BottomBar'
import { Fact } from '~/ui/layout/facts/Fact'
import { Notice } from '~/ui/layout/Notice'
import { Page } from '~/ui/layout/Page'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { EmptyStateView, goShopping } from '~/ui/state/EmptyStateView'
import { useAppEvents } from '~/ui/state/hooks/useAppEvents'
import { useAutoRefresh } from '~/ui/state/hooks/useAutoRefresh'
import { usePreload } from '~/ui/state/hooks/usePreload'
import { PendingView } from '~/ui/state/PendingView'
import { sampleStoredLine } from '~/ui/state/samples'
import { Skeleton } from '~/ui/state/skeletons'
import { isNonZeroNumber } from '~/ui/text/format'
import { groupDigits, yenText, yuanText } from '~/ui/text/price/amounts'
import { openLogisticsSelectionPage } from '../openers'
import { Estimate } from './Estimate'
import { Merging } from './Merging'
import { Risk } from './Risk'
import { TickedOrder } from './TickedOrder'

export default observer(function MergeOrderPage({ order_sns = [], close }: LayerProps<{ order_sns?: string[] }, string[]>) {
  const merging = usePageState(() => new Merging(order_sns, close))
  usePreload(openLogisticsSelectionPage.load)
  const { value, failure, refresh } = merging.pricing
  useAppEvents(merging.refresh, 'order', 'address')
  useAutoRefresh(merging.pricing, merging.refresh)
  return (
    <Page background="bg-ground">
      <TitleBar title="申请合单" actions={<ServiceButton page="合单页面" />} />
      {!value ? (
        <PendingView failure={failure} onRetry={refresh} fallbackAction={{ text: '返回订单', act: () => close() }}>
          <Skeleton>
            <Sections merging={merging} list={sample} onCancel={() => {}} />
          </Skeleton>
        </PendingView>
      ) : value.order_list.length ? (
        <Sections merging={merging} list={value} onCancel={() => close()} />
      ) : (
        <EmptyStateView picture="error_empty_order" text="暂时没有可以合单的订单" action={goShopping} />
      )}
    </Page>
  )
})

const sample = combineOrderList({
  order_list: Array.from({ length: 4 }, (_, index) => ({
    order_sn: String(index),
    order_status: orderStatus.stored,
    shop: { name: '一家店铺' },
    order_goods_list: [sampleStoredLine],
  })),
})

interface SectionsProps {
  merging: Merging
  list: CombineOrderList
  onCancel: () => void
}

const Sections = observer(function Sections({ merging, list, onCancel }: SectionsProps) {
  const { ticked, pricing, unconfirmed } = merging
  const { order_list, address, has_fragile } = list
  const isAll = order_list.every(({ order_sn }) => ticked.includes(order_sn))
  return (
    <>
      <header className="-mb-8 flex min-h-44 items-center justify-between gap-12 px-15">
        <CheckBox checked={isAll} mixed={!isAll && ticked.length > 0} onChange={merging.tickAll}>
          全选
        </CheckBox>
        <span data-section="orders" className="text-12 text-slate">
          请选择合单商品
        </span>
      </header>
      {order_list.map((order) => (
        <TickedOrder
          key={order.order_sn}
          order={order}
          isTicked={ticked.includes(order.order_sn)}
          onTick={(isTicked) => merging.tick(order, isTicked)}
        />
      ))}
      <div className={`transition-opacity ${pricing.isLoading ? 'opacity-50' : ''}`}>
        <Details list={list} />
        <Estimate merging={merging} list={list} />
      </div>
      <Section className="">
        <AddressChoice address={address} changeText="更改地址" onChange={merging.changeAddress} />
      </Section>
      {has_fragile > 0 && <Risk merging={merging} />}
      <BottomBar>
        {unconfirmed && (
          <Notice tone="warning" inBar>
            还没有收到回复，{unconfirmed.length}个订单可能尚未合单。网络恢复后会显示结果，不会自动重新提交。
          </Notice>
        )}
        <Button variant="secondary" size="large" onClick={onCancel}>
          取消
        </Button>
        <Button size="large" className="flex-1" issue={merging.issue} busy={pricing.isChecking} onClick={merging.submit}>
          申请合单发货
        </Button>
      </BottomBar>
    </>
  )
})

const Details = ({ list }: { list: CombineOrderList }) => {
  const { order_count, goods_weight, package_weight, pay_amount_jp, pay_amount_rmb } = list
  const { combine_service_fee_jp, large_declare_fee_jp } = list
  return (
    <Section className="px-15 pt-15 pb-10">
      <SectionHeader title="合单明细" className="mb-6" />
      <Fact label="订单数量" value={order_count} />
      <Fact label="合单包裹重量" value={`${groupDigits(goods_weight)}g`} />
      {isNonZeroNumber(package_weight) && <Fact label="包材重量" value={`${groupDigits(package_weight)}g`} />}
      <Fact
        label="合单后订单总金额(日元)"
        value={
          <span className="whitespace-nowrap">
            {yenText(pay_amount_jp)}
            <small className="block text-12 text-slate">（约{yuanText(pay_amount_rmb)}）</small>
          </span>
        }
      />
      <Fact
        label="合单服务费"
        value={yenText(combine_service_fee_jp || 0)}
        help={() => openCardPage({ page_id: cardPages.mergingFee })}
      />
      {large_declare_fee_jp > 0 && <Fact label="大额出口申报费用" value={groupDigits(large_declare_fee_jp)} />}
    </Section>
  )
}
