import { filingModes } from '~/api/shipping/codes'
import { canBeFiled } from '~/api/shipping/filing'
import type { LineCode } from '~/api/shipping/knownLines'
import type { ShippingLine } from '~/api/shipping/line'

/** A route: one port of a shipping method, or a shipping method without ports. */
export type ShippingWay = Omit<ShippingLine, 'children'>

export const canTake = ({ can_select }: ShippingWay) => can_select

/** Whether a route takes the parcel, or would once the goods are filed or the parcel is measured. */
export const isWithinReach = (way: ShippingWay) =>
  canTake(way) || (way.filing_mode === filingModes.post && canBeFiled(way.filing_status)) || Boolean(way.air_large_volume_measure)

/** The route on the card of a shipping method: the chosen port, if it is one of its own, or else the method itself. */
export const shownOf = (line: ShippingLine, code?: string): ShippingWay =>
  (code && line.children.find(({ type }) => type === code)) || line

/** The code that a tap on a shipping method chooses. */
export const wayCodeOf = (line: ShippingLine) => (line.children.length ? line.children.find(canTake)?.type : line.type)

/** A closed shipping method has no open ports. */
export const findWay = (lines: ShippingLine[], code?: string): ShippingWay | undefined =>
  lines
    .filter(canTake)
    .flatMap((line) => (line.children.length ? line.children : [line]))
    .find((way) => code && way.type === code && canTake(way))

const largeParcelLines: string[] = ['NBKYDJ_CC', 'HYDJ_CC'] satisfies LineCode[]
export const isAlwaysInsured = ({ type }: ShippingWay) => largeParcelLines.includes(type)
