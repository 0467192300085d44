/** The warehouse's services that are chosen for one goods, each by its number. 0 is none of that kind. */
export interface ServiceValues {
  pic_type: number
  packaging_type: number
  insurance_type: number
  authenticate_type: number
}

export const noServices: ServiceValues = { pic_type: 0, packaging_type: 0, insurance_type: 0, authenticate_type: 0 }

export const hasAnyService = (chosen: ServiceValues) =>
  Boolean(chosen.pic_type || chosen.packaging_type || chosen.insurance_type || chosen.authenticate_type)

/** The `vas_options` of every request that takes the services of a goods. */
export const serviceOptions = (chosen: ServiceValues) => ({
  pic_type: String(chosen.pic_type),
  packaging_type: String(chosen.packaging_type),
  insurance_type: String(chosen.insurance_type),
  authenticate_type: String(chosen.authenticate_type),
})
