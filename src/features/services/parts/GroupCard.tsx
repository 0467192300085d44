import { hasAnyService, type ServiceKind, type ServiceValues } from '~/api/checkout/serviceKinds'
import type { ServiceGroup } from '~/api/checkout/services'
import { offersVariant, refusalOf, serviceKindOf } from '../rules'
import { ServiceCard } from './ServiceCard'

interface GroupCardProps {
  group: Pick<ServiceGroup, 'field' | 'title' | 'icon' | 'service_list'>
  chosen: ServiceValues
  onClick: () => unknown
}

/** Each packaging has its own price, and photos have cards of their own. */
const namesPrice: Record<ServiceKind, boolean> = {
  insurance_type: true,
  packaging_type: false,
  pic_type: false,
  authenticate_type: true,
}

export function GroupCard({ group, chosen, onClick }: GroupCardProps) {
  const kind = serviceKindOf(group)
  const services = group.service_list.filter((service) => kind && service[kind] !== 0)
  const chosenService = services.find((service) => kind && chosen[kind] && offersVariant(service, kind, chosen[kind]))
  return (
    <ServiceCard
      title={group.title}
      icon={group.icon}
      price={kind && namesPrice[kind] ? ((chosenService ?? services[0])?.price_jp ?? 0) : undefined}
      isMuted={!chosenService && refusalOf(group) !== ''}
      isChosen={kind ? Boolean(chosenService) : !hasAnyService(chosen)}
      onClick={onClick}
    />
  )
}
