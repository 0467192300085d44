import { noServices, type ServiceKind, type ServiceValues, serviceKinds } from '~/api/checkout/serviceKinds'
import type { AttachService, ServiceGroup, ServiceItem } from '~/api/checkout/services'

/** The kinds that the service recommends for an item. Authentication is never among them. */
export const recommendedKinds = serviceKinds.filter((kind) => kind !== 'authenticate_type')

/** Missing for "no_service", and for services that this app doesn't know. */
export const serviceKindOf = ({ field }: { field: string }) => serviceKinds.find((kind) => kind === field)

export const isKnown = (group: { field: string }) => group.field === 'no_service' || serviceKindOf(group) !== undefined

/** Why no service of a group can be chosen. Empty if one can. */
export function refusalOf({ field, service_list }: Pick<ServiceGroup, 'field' | 'service_list'>) {
  const kind = serviceKindOf({ field })
  const services = service_list.filter((service) => kind && service[kind] !== 0)
  return services.some(({ can_select }) => can_select) ? '' : (services[0]?.error_tips ?? '')
}

export const offersVariant = (service: ServiceItem, kind: ServiceKind, value: number) =>
  service[kind] === value || (value !== 0 && service.attach_service.some((variant) => variant[kind] === value))

export const findService = (services: ServiceItem[], kind: ServiceKind, value: number) =>
  services.find((service) => serviceKindOf(service) === kind && offersVariant(service, kind, value))

/** Photos are taken in their default variant unless the user chooses another. */
export function codeOf(service: ServiceItem, kind: ServiceKind, variant?: AttachService) {
  if (variant) return variant[kind]
  const hasVariants = kind === 'pic_type' && service.attach_service.length > 0
  return (hasVariants && service.default_attach_type) || service[kind]
}

export const includesPhotos = (insurance: ServiceItem | undefined, photos: ServiceItem) =>
  Boolean(photos.pic_type && insurance?.give_service_list.some((value) => offersVariant(photos, 'pic_type', value)))

const priceOf = ({ is_free, price_jp = 0 }: ServiceItem) => (is_free ? 0 : price_jp)

/** Prices are in yen. Services already `paid` cost nothing more, and only the given `kinds` are counted and named. */
export function summarizeServices(
  chosen: ServiceValues,
  offeredServices: ServiceItem[],
  paid = noServices,
  kinds: readonly ServiceKind[] = serviceKinds,
) {
  const findChosen = (kind: ServiceKind) => (chosen[kind] ? findService(offeredServices, kind, chosen[kind]) : undefined)
  const insurance = findChosen('insurance_type')
  const photos = findChosen('pic_type')
  const gift = photos && includesPhotos(insurance, photos) ? photos : undefined
  const titles: string[] = []
  let total = 0
  for (const kind of serviceKinds) {
    const service = findChosen(kind)
    if (!service) continue
    if (!paid[kind] && service !== gift) total += priceOf(service)
    if (kinds.includes(kind)) titles.push(service === insurance ? insuranceText(service, Boolean(gift)) : service.title)
  }
  return { insurance, gift, count: kinds.filter((kind) => chosen[kind]).length, total, text: titles.join() }
}

const insuranceText = ({ title }: ServiceItem, hasGift: boolean) =>
  `<i class="iconfont icon-plus-insurance" style="font-size: 14px"></i>&nbsp;${title}${
    hasGift
      ? '<i style="font-weight: normal;" class="iconfont icon-plus-insurance"></i><span style="color: #002896;">赠送</span>'
      : ''
  }`
