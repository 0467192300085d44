/**
 * The kinds of service that the warehouse offers for an item, by their names in requests. The user can choose one of each kind.
 * Lists of services keep this order.
 */
export const serviceKinds = ['insurance_type', 'packaging_type', 'pic_type', 'authenticate_type'] as const
export type ServiceKind = (typeof serviceKinds)[number]

export const eachKind = <T>(make: (kind: ServiceKind) => T) =>
  Object.fromEntries(serviceKinds.map((kind) => [kind, make(kind)])) as Record<ServiceKind, T>

/** The chosen service of each kind, by its code. 0: none. */
export type ServiceValues = Record<ServiceKind, number>
export const noServices: ServiceValues = eachKind(() => 0)

export const hasAnyService = (chosen: ServiceValues) => serviceKinds.some((kind) => chosen[kind])

export const servicesIn = (fields: ServiceValues): ServiceValues => eachKind((kind) => fields[kind])

/** The chosen services as texts, for `vas_options` of an item that is about to be bought. */
export const serviceOptions = (chosen: ServiceValues) => eachKind((kind) => String(chosen[kind]))

/**
 * The chosen services as numbers, for `vas_options` of an item that is already ordered, or of services accepted with one tap.
 * Leaves out authentication unless it is chosen.
 */
export function chosenServiceNumbers(chosen: ServiceValues) {
  const { authenticate_type, ...others } = servicesIn(chosen)
  return { ...others, ...(authenticate_type && { authenticate_type }) }
}

export const insuranceCodes = {
  good: 7,
  /** Also has the parcel photographed before it leaves the warehouse. */
  finest: 14,
}

export const packagingCodes = {
  /** The seller's box is reinforced from outside. */
  stronger: 10,
  /** Ships the item in the seller's box, which the warehouse may open. */
  keepsBox: 11,
  /** Ships the item in the seller's box, which the warehouse must not open. */
  sealedBox: 12,
}

export const photoCodes = {
  opened: 1,
  details: 2,
  unopened: 3,
  /** Taken by the warehouse itself if a seller has sent the wrong item. */
  wrongGoods: 4,
  powerTest: 6,
}

const { unopened, ...openingPhotos } = photoCodes

export const areConflicting = ({ packaging_type, pic_type }: ServiceValues) =>
  packaging_type === packagingCodes.sealedBox && Object.values(openingPhotos).includes(pic_type)
