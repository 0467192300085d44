import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { addressOfOrder, shippingAddress } from '~/api/account/address'
import type { LogisticsChoice } from '~/api/shipping/choice'
import { shippingLines } from '~/api/shipping/line'
import { loadOrderDetailPage } from '~/features/orders/openers'
import { toOrder } from '~/features/orders/toOrder'
import { ServiceButton } from '~/features/otherApps/ServiceButton'
import { usePageState } from '~/navigation/LayersView'
import { newestPages } from '~/navigation/newestPages'
import type { Opened } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { AddressLine } from '~/ui/layout/AddressLine'
import { Page } from '~/ui/layout/Page'
import { Head, Section } from '~/ui/layout/Section'
import { TitleBar } from '~/ui/layout/TitleBar'
import { FailureView } from '~/ui/state/FailureView'
import { useAtHand } from '~/ui/state/moments/useAtHand'
import { useEvents } from '~/ui/state/moments/useEvents'
import { useCatchUp } from '~/ui/state/moments/useReconnected'
import { Bones } from '~/ui/state/skeletons'
import { FreightBar } from '../lines/FreightBar'
import { LineCard } from '../lines/LineCard'
import type { LogisticsSelectionArgs } from '../openers'
import { Departure } from './Departure'
import { Lines } from './Lines'
import { MergedOrders } from './MergedOrders'
import { Packing } from './Packing'
import { ParcelFacts } from './ParcelFacts'
import { ShippingChoice } from './ShippingChoice'

const closeOlderPage = newestPages()

/**
 * How an order comes home. Nothing is chosen at first, so that all lines can be compared. What was merged just now goes on with the line
 * that was looked at, and shows only what is left to choose.
 */
export default observer(function LogisticsSelectionPage({
  order_sn,
  merged,
  close,
  layer,
}: Opened<LogisticsSelectionArgs, boolean>) {
  const choice = usePageState(() => {
    // The order, where its photos are looked at, leads here again.
    closeOlderPage(order_sn, layer)
    return new ShippingChoice(order_sn, merged)
  })
  useAtHand(loadOrderDetailPage)
  const [departure] = useState(() => new Departure(choice, () => close(true)))
  const { info, pricing } = choice
  useEvents('order', pricing.refresh)
  useCatchUp(pricing, pricing.refresh)
  return (
    <Page ground="bg-ground">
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
        <FailureView message={pricing.failure} onRetry={pricing.refresh} instead={toOrder(order_sn)} />
      ) : (
        <Skeleton />
      )}
    </Page>
  )
})

interface SectionsProps {
  choice: ShippingChoice
  info: LogisticsChoice
  departure: Departure
}

const Sections = observer(function Sections({ choice, info, departure }: SectionsProps) {
  const { way, isPackedFirst, methods, packing, pricing, isMerging } = choice
  return (
    <>
      <Section className="">
        <AddressLine
          address={info.order_address && addressOfOrder(info.order_address)}
          change="更新地址"
          onChange={choice.changeAddress}
        />
        {!isMerging && <ParcelFacts info={info} way={way} />}
      </Section>
      {isMerging && (
        <Section className="">
          <MergedOrders order_sn={info.order_sn} orders={info.sub_orders} />
          <ParcelFacts info={info} way={way} isMerged />
        </Section>
      )}
      <Packing methods={methods} chosen={packing} onChoose={choice.choosePacking} />
      <Section className="overflow-clip">
        {isMerging ? (
          <Head title="选择合单发货方式" className="px-15 py-12" />
        ) : (
          <LinesHead isPacked={Boolean(info.pre_package_service?.service_sn)} isPackedFirst={isPackedFirst} />
        )}
        <Lines choice={choice} />
      </Section>
      <FreightBar line={way} label={isPackedFirst ? '预估费用' : '合计'} isPricing={pricing.isAsking}>
        <Button size="large" disabled={!way} busy={pricing.isAsking || departure.isRunning} onClick={departure.submit}>
          {isPackedFirst ? '先打包后付费' : '确认提交'}
        </Button>
      </FreightBar>
    </>
  )
})

const LinesHead = ({ isPacked, isPackedFirst }: { isPacked: boolean; isPackedFirst: boolean }) => (
  <header className="flex flex-wrap items-baseline justify-between gap-x-12 px-15 py-12">
    <h2 className="font-semibold text-16">
      {isPacked ? '已选国际物流方式' : isPackedFirst ? '预选国际物流方式' : '选择国际物流方式'}
      <small className="inline-block font-normal text-12 text-slate">
        {isPacked ? '（已打包完成）' : isPackedFirst && '(打包完成后不可更改)'}
      </small>
    </h2>
    <span className="shrink-0 text-12 text-slate">国际物流费用</span>
  </header>
)

const address = shippingAddress({
  consignee: '收件人',
  mobile: '13800000000',
  province: '上海市',
  city: '上海市',
  address: '街道门牌',
})
const lines = shippingLines(
  Array.from({ length: 6 }, (_, place) => ({
    type: String(place),
    title: '国际物流',
    desc: '6-10天送达\n预计免关税',
    can_select: 1,
    zh_shipping_fee_jp: '1280',
    zh_shipping_fee: '61.70',
  })),
)

const Skeleton = () => (
  <Bones>
    <Section className="">
      <AddressLine address={address} />
    </Section>
    <Section className="">
      <Head title="选择国际物流方式" className="px-15 py-12" />
      <ul>
        {lines.map((line) => (
          <LineCard key={line.type} line={line} onChoose={() => {}} onChoosePort={() => {}} />
        ))}
      </ul>
    </Section>
  </Bones>
)
