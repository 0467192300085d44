import { hasAnyService, type ServiceGroup, type ServiceValues } from '~/api/services'
import { isOrderedBy, kindOf } from '../rules'
import { ServiceCard } from './ServiceCard'

interface GroupCardProps {
  group: Pick<ServiceGroup, 'field' | 'title' | 'icon' | 'service_list'>
  chosen: ServiceValues
  onClick: () => unknown
}

/** A group of services, or the wish for none. */
export function GroupCard({ group, chosen, onClick }: GroupCardProps) {
  const kind = kindOf(group)
  const value = kind && chosen[kind]
  const isChosen = kind
    ? Boolean(value) && group.service_list.some((service) => isOrderedBy(service, kind, value ?? 0))
    : !hasAnyService(chosen)
  const hasPrice = kind === 'insurance_type' || kind === 'authenticate_type'
  const first = group.service_list.find((service) => kind && service[kind] !== 0)
  return (
    <ServiceCard
      title={group.title}
      icon={group.icon}
      price={hasPrice ? (first?.price_jp ?? 0) : undefined}
      isChosen={isChosen}
      onClick={onClick}
    />
  )
}
