/**
 * The kinds of service that the warehouse offers for an item, by their names in requests. The user can choose one service of each kind.
 * Lists of services keep this order.
 */
export const serviceKinds = ['insurance_type', 'packaging_type', 'pic_type', 'authenticate_type'] as const
export type ServiceKind = (typeof serviceKinds)[number]

/** Makes something for each kind: `eachKind(() => 0)` chooses nothing. */
export const eachKind = <T>(make: (kind: ServiceKind) => T) =>
  Object.fromEntries(serviceKinds.map((kind) => [kind, make(kind)])) as Record<ServiceKind, T>

/** The services that are chosen for one item, each by its code. 0 is none of that kind. */
export type ServiceValues = Record<ServiceKind, number>
export const noServices: ServiceValues = eachKind(() => 0)

export const hasAnyService = (chosen: ServiceValues) => serviceKinds.some((kind) => chosen[kind])

/** Takes only the chosen services out of a record that holds other fields, too. */
export const servicesIn = (told: ServiceValues): ServiceValues => eachKind((kind) => told[kind])

/** The chosen services as requests send them under `vas_options`, for an item that is about to be bought. */
export const serviceOptions = (chosen: ServiceValues) => eachKind((kind) => String(chosen[kind]))

/**
 * The chosen services as numbers, where `serviceOptions` has texts. Requests want them under `vas_options` for an item that is ordered
 * already, and when the user takes proposed services with one tap. Authentication is left out unless it is chosen.
 */
export function chosenServiceNumbers(chosen: ServiceValues) {
  const { authenticate_type, ...others } = servicesIn(chosen)
  return { ...others, ...(authenticate_type && { authenticate_type }) }
}

/** The codes of those services that the app treats in a way of their own. */
export const insuranceCodes = {
  good: 7,
  /** This insurance also has the parcel photographed before it leaves the warehouse. */
  finest: 14,
}

export const packagingCodes = {
  /** The seller's box is made stronger from outside. */
  stronger: 10,
  /** The warehouse sends the goods home in the seller's own box, which it may open. */
  keepsBox: 11,
  /** The warehouse sends the goods home in the seller's own box, which it must not open. */
  sealedBox: 12,
}

export const photoCodes = {
  opened: 1,
  details: 2,
  unopened: 3,
  /** Photos that the warehouse takes by itself when a seller has sent the wrong goods. */
  wrongGoods: 4,
  powerTest: 6,
}

const { unopened, ...openingPhotos } = photoCodes

/** Whether the services contradict each other: photos of the contents, and a box that must stay closed. */
export const areAtOdds = ({ packaging_type, pic_type }: ServiceValues) =>
  packaging_type === packagingCodes.sealedBox && Object.values(openingPhotos).includes(pic_type)
