import { type Order, type ServiceProgress, serviceStatus } from '~/api/orders/order'
import { serviceTypes } from '~/api/orders/orderGoods'
import { openReweighDetailPage, openValueAddServiceDetailPage } from '~/features/aftersales/openers'
import { openActionLink } from '~/navigation/links'
import { Section, SectionHeader } from '~/ui/layout/Section'
import { OrderFactLine, withPictures } from '../parts/OrderFacts'

export const ServiceFacts = ({ order: { order_sn, value_add_service_check_empty: services } }: { order: Order }) =>
  services.length > 0 && (
    <Section className="px-15 pt-15 pb-10">
      <SectionHeader
        title="增值服务"
        more="查看明细"
        onMore={() => openValueAddServiceDetailPage({ order_sn })}
        className="mb-6"
      />
      {services.map((service, index) => (
        <OrderFactLine key={index} label={service.service_name} value={<ServiceState service={service} order_sn={order_sn} />} />
      ))}
    </Section>
  )

const ServiceState = ({ service, order_sn }: { service: ServiceProgress; order_sn: string }) => {
  const act = actionOf(service, order_sn)
  const { service_type, service_status_desc, has_img_cnt, total_img_cnt, progress_desc } = service
  const words = withPictures(
    service_type === serviceTypes.weighing
      ? [`${has_img_cnt}/${total_img_cnt}`, progress_desc, service_status_desc].filter(Boolean).join(' ')
      : service_status_desc,
  )
  if (!act) return words
  return (
    <button
      className="whole-words inline-flex font-medium text-amber static tap-margin-15/5 active:opacity-50"
      onClick={() => act()}
    >
      {words}
    </button>
  )
}

function actionOf({ action, service_type, progress_status, value_add_sn }: ServiceProgress, order_sn: string) {
  if (action) return () => openActionLink(action)
  if (service_type !== serviceTypes.weighing || progress_status !== serviceStatus.done) return undefined
  // A service without a number of its own is found by the order's.
  return () => openReweighDetailPage({ value_add_sn: value_add_sn || order_sn })
}
