import { filingModes } from '~/api/shipping/codes'
import { canBeFiled } from '~/api/shipping/filing'
import type { LineCode } from '~/api/shipping/knownLines'
import type { ShippingLine } from '~/api/shipping/line'

/** A route: one port of a shipping method, or a shipping method without ports. */
export type ShippingRoute = Omit<ShippingLine, 'children'>

export const isSelectable = ({ can_select }: ShippingRoute) => can_select

/** Whether a route takes the parcel, or would once the goods are filed or the parcel is measured. */
export const canBecomeSelectable = (route: ShippingRoute) =>
  isSelectable(route) ||
  (route.filing_mode === filingModes.post && canBeFiled(route.filing_status)) ||
  Boolean(route.air_large_volume_measure)

/** The route on the card of a shipping method: the chosen port, if it is one of its own, or else the method itself. */
export const shownRouteOf = (line: ShippingLine, code?: string): ShippingRoute =>
  (code && line.children.find(({ type }) => type === code)) || line

/** The code that a tap on a shipping method chooses. */
export const defaultRouteCode = (line: ShippingLine) =>
  line.children.length ? line.children.find(isSelectable)?.type : line.type

/** A closed shipping method has no open ports. */
export const findRoute = (lines: ShippingLine[], code?: string): ShippingRoute | undefined =>
  lines
    .filter(isSelectable)
    .flatMap((line) => (line.children.length ? line.children : [line]))
    .find((route) => code && route.type === code && isSelectable(route))

const largeParcelLines: string[] = ['NBKYDJ_CC', 'HYDJ_CC'] satisfies LineCode[]
export const isAlwaysInsured = ({ type }: ShippingRoute) => largeParcelLines.includes(type)
