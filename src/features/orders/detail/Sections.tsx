import { useState } from 'react'
import type { Order, OrderDetailPanel } from '~/api/orders/order'
import { openActionLink } from '~/navigation/links'
import { ChargeFact } from '~/ui/layout/facts/ChargeFact'
import { Collapsible, type CollapsibleProps } from '~/ui/layout/rows/Collapsible'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { OrderHistory } from '../parts/OrderFacts'
import { CustomsFacts } from './customs/CustomsFacts'
import { PurchaseFacts } from './PurchaseFacts'
import { ServiceFacts } from './ServiceFacts'
import { ShippingFacts } from './ShippingFacts'

/** If the back end sends no list, the app puts the facts together from the order's fields. */
export const Sections = ({ order }: { order: Order }) =>
  order.detail_panels.length ? (
    <DetailPanels order={order} />
  ) : (
    <>
      <PurchaseFacts order={order} />
      <CustomsFacts order={order} />
      <ServiceFacts order={order} />
      <ShippingFacts order={order} />
      <OrderHistory order={order} visibleCount={1} />
    </>
  )

/** `key` says which sections are unfolded, since new ones may come before them. */
const DetailPanels = ({ order }: { order: Order }) => {
  const { detail_panels } = order
  const [unfolded, setUnfolded] = useState<Record<string, boolean>>({})
  return (
    <>
      {detail_panels.map((panel, index) =>
        panel.key === 'customs_info' ? (
          <CustomsFacts key={index} order={order} />
        ) : (
          <DetailPanel
            key={index}
            panel={panel}
            state={[unfolded[panel.key] === true, (isOpen) => setUnfolded({ ...unfolded, [panel.key]: isOpen })]}
          />
        ),
      )}
      {detail_panels.every(({ key }) => key !== 'value_add_service') && <ServiceFacts order={order} />}
    </>
  )
}

interface DetailPanelProps extends Pick<CollapsibleProps<unknown>, 'state'> {
  panel: OrderDetailPanel
}

const DetailPanel = ({ panel, state }: DetailPanelProps) => {
  const { title, items, collapsible, default_show_count, header_action } = panel
  const link = header_action?.value
  return (
    items.length > 0 && (
      <Section className="px-15 pt-15 pb-10">
        <SectionHeader title={title} more="查看明细" onMore={link ? () => openActionLink(link) : undefined} className="mb-6" />
        <Collapsible items={items} visibleCount={collapsible ? default_show_count : items.length} unit="项" state={state}>
          {(row, index) => <ChargeFact key={index} row={row} scene={{ kind: 'orderDetail' }} />}
        </Collapsible>
      </Section>
    )
  )
}
