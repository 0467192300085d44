import { hasAnyService, type ServiceValues } from '~/api/checkout/serviceKinds'
import type { ServiceGroup } from '~/api/checkout/services'
import { isOrderedBy, kindOf } from '../rules'
import { ServiceCard } from './ServiceCard'

interface GroupCardProps {
  group: Pick<ServiceGroup, 'field' | 'title' | 'icon' | 'service_list'>
  chosen: ServiceValues
  onClick: () => unknown
}

/** A group of services, or the choice of no services at all. */
export function GroupCard({ group, chosen, onClick }: GroupCardProps) {
  const kind = kindOf(group)
  const services = group.service_list.filter((service) => kind && service[kind] !== 0)
  const wanted = services.find((service) => kind && chosen[kind] && isOrderedBy(service, kind, chosen[kind]))
  const hasPrice = kind === 'insurance_type' || kind === 'authenticate_type'
  return (
    <ServiceCard
      title={group.title}
      icon={group.icon}
      price={hasPrice ? ((wanted ?? services[0])?.price_jp ?? 0) : undefined}
      isChosen={kind ? Boolean(wanted) : !hasAnyService(chosen)}
      onClick={onClick}
    />
  )
}
