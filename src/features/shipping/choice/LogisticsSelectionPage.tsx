import { observer } from 'mobx-react-lite'
import { type ReactNode, useState } from 'react'
import { addressOfOrder } from '~/api/account/address'
import { type LogisticsChoice, logisticsChoice } from '~/api/shipping/choice'
import { openOrderAction, openOrderDetailPage } from '~/features/orders/openers'
import { ServiceButton } from '~/features/otherApps/ServiceButton'
import { usePageState } from '~/navigation/LayersView'
import type { LayerProps } from '~/navigation/opener'
import { uniquePages } from '~/navigation/uniquePages'
import { Button } from '~/ui/input/Button'
import { AddressChoice } from '~/ui/layout/AddressChoice'
import { Page } from '~/ui/layout/Page'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { FailureView } from '~/ui/state/FailureView'
import { useAppEvents } from '~/ui/state/hooks/useAppEvents'
import { useAutoRefresh } from '~/ui/state/hooks/useAutoRefresh'
import { usePreload } from '~/ui/state/hooks/usePreload'
import { sampleAddress, sampleLine } from '~/ui/state/samples'
import { Skeleton } from '~/ui/state/skeletons'
import { FreightBar } from '../lines/FreightBar'
import { LineCard } from '../lines/LineCard'
import type { ShippingRoute } from '../lines/routes'
import type { LogisticsSelectionArgs } from '../openers'
import { Lines } from './Lines'
import { MergedOrders, SubOrders } from './MergedOrders'
import { Packing } from './Packing'
import { ParcelFacts } from './ParcelFacts'
import { ShippingChoice } from './ShippingChoice'
import { ShippingSubmission } from './ShippingSubmission'

const closeOlderPage = uniquePages()

/** After a merge, the shipping method viewed there is chosen already. Otherwise none is. */
export default observer(function LogisticsSelectionPage({
  order_sn,
  merged,
  hasChildren = Boolean(merged),
  close,
  layer,
}: LayerProps<LogisticsSelectionArgs, boolean>) {
  const choice = usePageState(() => {
    // Closes an older page for the same order: this page can open again from the order's page, where the user checks photos.
    closeOlderPage(order_sn, layer)
    return new ShippingChoice(order_sn, merged)
  })
  usePreload(openOrderDetailPage.load)
  const [departure] = useState(() => new ShippingSubmission(choice, () => close(true)))
  const { info, pricing } = choice
  useAppEvents(pricing.refresh, 'order')
  useAutoRefresh(pricing, pricing.refresh)
  return (
    <Page background="bg-ground">
      <TitleBar
        title={merged ? '申请合单' : '选择物流'}
        actions={
          (merged || info?.customer_service) && (
            <ServiceButton page="选择物流方式" about={[{ label: '订单号', key: 'order_sn', value: order_sn }]} />
          )
        }
      />
      {info ? (
        <Sections choice={choice} info={info} departure={departure} />
      ) : pricing.failure ? (
        <FailureView message={pricing.failure} onRetry={pricing.refresh} fallbackAction={openOrderAction(order_sn)} />
      ) : (
        <PageSkeleton merged={merged} hasChildren={hasChildren} />
      )}
    </Page>
  )
})

interface SectionsProps {
  choice: ShippingChoice
  info: LogisticsChoice
  departure: ShippingSubmission
}

const Sections = observer(function Sections({ choice, info, departure }: SectionsProps) {
  const { route, isPackedFirst, methods, packing, pricing, isMerging } = choice
  return (
    <>
      <Parcel info={info} route={route} isMerging={isMerging} onAddress={choice.changeAddress}>
        <MergedOrders info={info} route={route} />
      </Parcel>
      <Packing methods={methods} chosen={packing} onChoose={choice.choosePacking} />
      <Section className="overflow-clip">
        <LinesHeader
          isMerging={isMerging}
          isPacked={Boolean(info.pre_package_service?.service_sn)}
          isPackedFirst={isPackedFirst}
        />
        <Lines choice={choice} />
      </Section>
      <FreightBar line={route} label={isPackedFirst ? '预估费用' : '合计'} isPricing={pricing.isLoading}>
        <Button
          size="large"
          issue={!route && ['lines', '请选择国际物流方式']}
          busy={pricing.isChecking || departure.isRunning}
          onClick={departure.submit}
        >
          {isPackedFirst ? '先打包后付费' : '确认提交'}
        </Button>
      </FreightBar>
    </>
  )
})

interface ParcelProps {
  info: LogisticsChoice
  route?: ShippingRoute
  isMerging: boolean
  onAddress: () => unknown
  children: ReactNode
}

const Parcel = ({ info, route, isMerging, onAddress, children }: ParcelProps) => (
  <>
    <Section className="">
      <AddressChoice
        address={info.order_address && addressOfOrder(info.order_address)}
        changeText="更新地址"
        onChange={onAddress}
      />
      {!isMerging && <ParcelFacts info={info} route={route} />}
    </Section>
    {isMerging && <Section className="">{children}</Section>}
  </>
)

interface LinesHeaderProps {
  isMerging: boolean
  isPacked?: boolean
  isPackedFirst?: boolean
}

const LinesHeader = ({ isMerging, isPacked, isPackedFirst }: LinesHeaderProps) => {
  if (isMerging) return <SectionHeader title="选择合单发货方式" className="px-15 py-12" />
  const hint = isPacked ? '（已打包完成）' : isPackedFirst && '(打包完成后不可更改)'
  return (
    <header className="flex flex-wrap items-baseline justify-between gap-x-12 px-15 py-12">
      <h2 data-section="lines" className="font-semibold text-16">
        {isPacked ? '已选国际物流方式' : isPackedFirst ? '预选国际物流方式' : '选择国际物流方式'}
        {hint && <small className="inline-block font-normal text-12 text-slate">{hint}</small>}
      </h2>
      <span className="shrink-0 text-12 text-slate">国际物流费用</span>
    </header>
  )
}

type KnownArgs = Pick<LogisticsSelectionArgs, 'merged' | 'hasChildren'>

const sampleOf = ({ merged, hasChildren }: KnownArgs) =>
  logisticsChoice({
    order_sn: 'CX00000000',
    goods_weight: '1280',
    package_weight: hasChildren && '200',
    order_address: sampleAddress,
    sub_orders: Array(merged?.count ?? 0).fill({
      shop_name: '一家店铺',
      order_price_jp: '12800',
      goods_count: 1,
      order_goods_list: [{ ...sampleLine, pid: '1' }],
    }),
    express_list: Array.from({ length: 6 }, (_, index) => ({
      type: String(index),
      title: '国际物流',
      desc: '6-10天送达\n预计免关税',
      can_select: 1,
      zh_shipping_fee_jp: '1280',
      zh_shipping_fee: '61.70',
      exchange_rate: '0.0482',
    })),
  })
const methods = ['先付费后打包', '先打包后付费'].map((title) => ({ type: title, title, description: '一行说明' }))
const nothing = () => {}

const PageSkeleton = (args: KnownArgs) => {
  const info = sampleOf(args)
  const isMerging = Boolean(args.merged)
  return (
    <Skeleton>
      <Parcel info={info} isMerging={isMerging} onAddress={nothing}>
        <SubOrders orders={info.sub_orders} count={info.sub_orders.length} />
        <ParcelFacts info={info} isMerged />
      </Parcel>
      {!isMerging && <Packing methods={methods} chosen={methods[0]} onChoose={nothing} />}
      <Section className="overflow-clip">
        <LinesHeader isMerging={isMerging} />
        <ul>
          {info.express_list.map((line) => (
            <LineCard key={line.type} line={line} onChoose={nothing} />
          ))}
        </ul>
      </Section>
      <FreightBar line={isMerging ? info.express_list[0] : undefined}>
        <Button size="large">确认提交</Button>
      </FreightBar>
    </Skeleton>
  )
}
