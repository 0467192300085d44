import { Headset } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { addressOfOrder } from '~/api/account/address'
import type { LogisticsChoice } from '~/api/shipping/choice'
import { openOrderDetailPage } from '~/features/orders/openers'
import { openCustomerServiceChat } from '~/features/outside/openers'
import { usePageState } from '~/navigation/LayersView'
import type { Opened } from '~/navigation/opener'
import { Button } from '~/ui/input/Button'
import { AddressLine } from '~/ui/layout/AddressLine'
import { Page } from '~/ui/layout/Page'
import { Section } from '~/ui/layout/Section'
import { TitleBar, TitleBarButton } from '~/ui/layout/TitleBar'
import { FailureView } from '~/ui/state/FailureView'
import { RowsSkeleton } from '~/ui/state/skeletons'
import { useEvents } from '~/ui/state/useEvents'
import { FreightBar } from '../lines/FreightBar'
import { Departure } from './Departure'
import { Lines } from './Lines'
import { Packing } from './Packing'
import { ParcelFacts } from './ParcelFacts'
import { ShippingChoice } from './ShippingChoice'

/** How an order comes home. Nothing is chosen at first, so that all lines can be compared. */
export default observer(function ShippingChoicePage({ order_sn, close }: Opened<{ order_sn: string }, boolean>) {
  const choice = usePageState(() => new ShippingChoice(order_sn))
  const [departure] = useState(() => new Departure(choice, () => close(true)))
  const { info, pricing } = choice
  useEvents('order', (numbers) => numbers.includes(order_sn) && pricing.refresh())
  return (
    <Page ground="bg-ground">
      <TitleBar title="选择物流" actions={info?.customer_service && <Help order_sn={order_sn} />} />
      {info ? (
        <Sections choice={choice} info={info} departure={departure} />
      ) : pricing.failure ? (
        <FailureView message={pricing.failure} onRetry={pricing.refresh}>
          <Button look="secondary" className="mt-12 min-w-172" onClick={() => openOrderDetailPage({ order_sn })}>
            查看订单
          </Button>
        </FailureView>
      ) : (
        [1, 5].map((count) => <RowsSkeleton key={count} count={count} className="mt-8 rounded-16 bg-white" />)
      )}
    </Page>
  )
})

const Help = ({ order_sn }: { order_sn: string }) => {
  const ask = () =>
    openCustomerServiceChat([
      { label: '页面来源', key: 'page', value: '选择物流方式' },
      { label: '订单号', key: 'order_sn', value: order_sn },
    ])
  return (
    <TitleBarButton name="客服" onClick={ask}>
      <Headset size={22} strokeWidth={1.75} />
    </TitleBarButton>
  )
}

interface SectionsProps {
  choice: ShippingChoice
  info: LogisticsChoice
  departure: Departure
}

const Sections = observer(function Sections({ choice, info, departure }: SectionsProps) {
  const { way, isPackedFirst, methods, packing, pricing, isPacked } = choice
  return (
    <>
      <Section className="">
        <AddressLine
          address={info.order_address && addressOfOrder(info.order_address)}
          none={'（￣～￣;）\n您还没有收货地址哦，快去添加吧~'}
          change="更新地址"
          onChange={choice.changeAddress}
        />
        <ParcelFacts info={info} way={way} />
      </Section>
      <Packing methods={methods} chosen={packing} onChoose={choice.choosePacking} />
      <Section className="overflow-clip">
        <LinesHead isPacked={Boolean(info.pre_package_service?.service_sn) && isPacked} isPackedFirst={isPackedFirst} />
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
  <header className="flex items-baseline justify-between gap-12 px-15 py-12">
    <h2 className="font-semibold text-16">
      {isPacked ? '已选国际物流方式' : isPackedFirst ? '预选国际物流方式' : '选择国际物流方式'}
      <small className="inline-block font-normal text-12 text-slate">
        {isPacked ? '（已打包完成）' : isPackedFirst && '(打包完成后不可更改)'}
      </small>
    </h2>
    <span className="shrink-0 text-12 text-slate">国际物流费用</span>
  </header>
)
