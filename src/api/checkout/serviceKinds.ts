/**
 * What the warehouse does for a goods, by the names that requests have for it. One service of each kind can be chosen. Whoever names services
 * does so in this order.
 */
export const serviceKinds = ['insurance_type', 'packaging_type', 'pic_type', 'authenticate_type'] as const
export type ServiceKind = (typeof serviceKinds)[number]

/** Makes something for each kind: `eachKind(() => 0)` chooses nothing. */
export const eachKind = <T>(make: (kind: ServiceKind) => T) =>
  Object.fromEntries(serviceKinds.map((kind) => [kind, make(kind)])) as Record<ServiceKind, T>

/** The services that are chosen for one goods, each by its code. 0 is none of that kind. */
export type ServiceValues = Record<ServiceKind, number>
export const noServices: ServiceValues = eachKind(() => 0)

export const hasAnyService = (chosen: ServiceValues) => serviceKinds.some((kind) => chosen[kind])

/** Only the services of a record that tells more. */
export const servicesIn = (told: ServiceValues): ServiceValues => eachKind((kind) => told[kind])

/** The `vas_options` of a goods that is to be bought. */
export const serviceOptions = (chosen: ServiceValues) => eachKind((kind) => String(chosen[kind]))

/**
 * The `vas_options` for a goods of an order that exists, and for services that were proposed and taken with one tap: numbers, where
 * `serviceOptions` has texts. An authentication is named only where it is wanted.
 */
export function chosenServiceNumbers(chosen: ServiceValues) {
  const { authenticate_type, ...others } = servicesIn(chosen)
  return { ...others, ...(authenticate_type && { authenticate_type }) }
}

/** The codes of services that count in ways of their own. */
export const insuranceCodes = {
  good: 7,
  /** The parcel is photographed, too, before it leaves. */
  finest: 14,
}

export const packagingCodes = {
  /** The seller's box is made stronger from outside. */
  stronger: 10,
  /** Sent home in the seller's own box, which may be opened. */
  keepsBox: 11,
  /** Sent home in the seller's own box, which nobody may open. */
  sealedBox: 12,
}

export const photoCodes = {
  opened: 1,
  details: 2,
  unopened: 3,
  /** Taken unasked, of a goods that isn't the one that was ordered. */
  wrongGoods: 4,
  powerTest: 6,
}

const { unopened, ...openingPhotos } = photoCodes

/** Whether the services contradict each other: photos of the contents, and a box that must stay closed. */
export const areAtOdds = ({ packaging_type, pic_type }: ServiceValues) =>
  packaging_type === packagingCodes.sealedBox && Object.values(openingPhotos).includes(pic_type)
