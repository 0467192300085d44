import type { LineCode } from '~/api/shipping/knownLines'
import type { ShippingLine } from '~/api/shipping/line'

/** A line without ports, or one port of a line: what a parcel can be sent by. */
export type ShippingWay = Omit<ShippingLine, 'children'>

export const canTake = ({ can_select }: ShippingWay) => can_select

/** Whether a way can be taken, or could be once its goods are filed or its parcel is measured. */
export const isWithinReach = (way: ShippingWay) =>
  canTake(way) || (way.filing_mode === 1 && [0, -2].includes(way.filing_status)) || Boolean(way.air_large_volume_measure)

/** What its card tells: the chosen port, where it is one of the line's. */
export const shownOf = (line: ShippingLine, code?: string): ShippingWay =>
  (code && line.children.find(({ type }) => type === code)) || line

/** What a tap on a line chooses: its first port that can be taken. */
export const codeOf = (line: ShippingLine) => (line.children.length ? line.children.find(canTake)?.type : line.type)

/** What is chosen, as long as it can be taken. A line that refuses the parcel does so at each of its ports. */
export const findWay = (lines: ShippingLine[], code?: string): ShippingWay | undefined =>
  lines
    .filter(canTake)
    .flatMap((line) => (line.children.length ? line.children : [line]))
    .find((way) => code && way.type === code && canTake(way))

/** The lines for large parcels. Their insurance is part of the line, and can't be called off. */
const insuredLines: string[] = ['NBKYDJ_CC', 'HYDJ_CC'] satisfies LineCode[]
export const isAlwaysInsured = ({ type }: ShippingWay) => insuredLines.includes(type)
