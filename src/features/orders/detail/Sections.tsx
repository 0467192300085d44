import type { Order, OrderDetailPanel } from '~/api/orders/order'
import { openActionLink } from '~/navigation/links'
import { ChargeFact } from '~/ui/layout/facts/ChargeFact'
import { Fold } from '~/ui/layout/rows/Fold'
import { Head, Section } from '~/ui/layout/Section'
import { OrderHistory } from '../parts/OrderFacts'
import { CustomsFacts } from './customs/CustomsFacts'
import { PurchaseFacts } from './PurchaseFacts'
import { ServiceFacts } from './ServiceFacts'
import { ShippingFacts } from './ShippingFacts'

/** All there is to know of an order: as the back end lists it, or put together here where it sends no list. */
export const Sections = ({ order }: { order: Order }) => {
  const { detail_panels } = order
  if (!detail_panels.length)
    return (
      <>
        <PurchaseFacts order={order} />
        <CustomsFacts order={order} />
        <ServiceFacts order={order} />
        <ShippingFacts order={order} />
        <OrderHistory order={order} shown={1} />
      </>
    )
  return (
    <>
      {detail_panels.map((panel, place) =>
        panel.key === 'customs_info' ? <CustomsFacts key={place} order={order} /> : <DetailPanel key={place} panel={panel} />,
      )}
      {detail_panels.every(({ key }) => key !== 'value_add_service') && <ServiceFacts order={order} />}
    </>
  )
}

const DetailPanel = ({
  panel: { title, items, collapsible, default_show_count, header_action },
}: {
  panel: OrderDetailPanel
}) => {
  const link = header_action?.value
  return (
    items.length > 0 && (
      <Section className="px-15 pt-15 pb-10">
        <Head title={title} more="查看明细" onMore={link ? () => openActionLink(link) : undefined} className="mb-6" />
        <Fold items={items} shown={collapsible ? default_show_count : items.length} unit="项">
          {(row, place) => <ChargeFact key={place} row={row} scene={{ kind: 'orderDetail' }} />}
        </Fold>
      </Section>
    )
  )
}
