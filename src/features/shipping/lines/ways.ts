import { filingModes } from '~/api/shipping/codes'
import { canBeFiled } from '~/api/shipping/filing'
import type { LineCode } from '~/api/shipping/knownLines'
import type { ShippingLine } from '~/api/shipping/line'

/** A way: a line without ports, or one port of a line. */
export type ShippingWay = Omit<ShippingLine, 'children'>

export const canTake = ({ can_select }: ShippingWay) => can_select

/** Whether a way takes the parcel, or would once the goods are filed or the parcel is measured. */
export const isWithinReach = (way: ShippingWay) =>
  canTake(way) || (way.filing_mode === filingModes.post && canBeFiled(way.filing_status)) || Boolean(way.air_large_volume_measure)

/** What the card of a line shows: the chosen port, if it is one of the line's, or else the line itself. */
export const shownOf = (line: ShippingLine, code?: string): ShippingWay =>
  (code && line.children.find(({ type }) => type === code)) || line

/** The code that a tap on a line chooses: that of its first port that takes the parcel, or its own. */
export const wayCodeOf = (line: ShippingLine) => (line.children.length ? line.children.find(canTake)?.type : line.type)

/** The way with this code, if it takes the parcel. A line that doesn't take the parcel has no port that does. */
export const findWay = (lines: ShippingLine[], code?: string): ShippingWay | undefined =>
  lines
    .filter(canTake)
    .flatMap((line) => (line.children.length ? line.children : [line]))
    .find((way) => code && way.type === code && canTake(way))

/** The lines for large parcels. They always include an insurance. */
const insuredLines: string[] = ['NBKYDJ_CC', 'HYDJ_CC'] satisfies LineCode[]
export const isAlwaysInsured = ({ type }: ShippingWay) => insuredLines.includes(type)
