import { declaringFeeFrom } from '../../../../src/api/shipping/choice.ts'
import { type Cargo, goodsPriceOf, weightOfCargo } from '../../../catalogue/freight/cargo.ts'
import { courierOf, findLine, type Line, linePrice, lines } from '../../../catalogue/freight/lines.ts'
import {
  canInsure,
  matchesSize,
  type Objection,
  objectionToRoute,
  type ShippingRoute,
} from '../../../catalogue/freight/objections.ts'
import { materials, packings, type Reinforcement, reinforcements } from '../../../catalogue/freight/packing.ts'
import { dutyOn } from '../../../catalogue/freight/tax.ts'
import { chargeableWeight } from '../../../catalogue/freight/weights.ts'
import { sum } from '../../../catalogue/lists.ts'
import type { Coupon } from '../../../catalogue/prices/coupons.ts'
import { totalPrice } from '../../../catalogue/prices/money.ts'

export interface ShippingOptions {
  isInsured?: boolean
  isCarriedUp?: boolean
  /** The codes of the chosen reinforcements. */
  reinforcement?: number[]
  /** The quantity of each filling, by its code. */
  materials?: Partial<Record<string, number>>
}

export interface FreightTerms {
  /** The share of the shipping price that the shopper pays, in percent. */
  percent: number
  isReinforcedFree?: boolean
  debt?: number
}

export interface Means {
  coupon?: Coupon
  points?: number
  balance?: number
}

export const freightTitles = {
  line: '国际运费',
  insurance: '保价费用',
  reinforcement: '加固服务费',
  materials: '自选材料费用',
  stairs: '上楼费用',
  photos: '出库返图',
  merging: '合单服务费',
  declaring: '大额出口申报费用',
  duty: '代缴关税',
  owedShipping: '运费补差',
  owedOther: '其他补缴费用',
}

/** Amounts are in yen. */
export interface Charge {
  name: keyof typeof freightTitles
  title: string
  yen: number
  /** The price before the member's discount. */
  fullPrice: number
}

export const stairsFee = 800
export const photosFee = 200
export const mergingFee = 300
export const maxPoints = 500

/** The fee for declaring expensive goods when they leave Japan, in yen. */
export const declaringFee = (cargo: Cargo) => (goodsPriceOf(cargo) > declaringFeeFrom ? 2800 : 0)

/** Doesn't count what the items' own cover pays. */
export function insuranceFee({ pieces }: Cargo) {
  const price = sum(pieces.map(({ price, count, covered = 0 }) => Math.max(0, price * count - covered)))
  return Math.max(100, Math.ceil((price * 0.03) / 10) * 10)
}

export function findRoute(code: string): ShippingRoute | undefined {
  const line = findLine(code)
  return line && { code, line, port: line.ports?.find((port) => port.code === code)?.name }
}

const routesOf = (line: Line): ShippingRoute[] =>
  line.ports?.map((port) => ({ code: port.code, line, port: port.name })) ?? [{ code: line.code, line }]

export const isReinforced = ({ pieces }: Cargo) => pieces.some((piece) => piece.isReinforced)
/** Already paid if the shopper ordered stronger packing together with an item. */
const boughtBefore = reinforcements.find(({ type }) => type === packings.bubbleWrap)?.price ?? 0

const priceOfUpgrade = ({ price, goesWith }: Reinforcement, cargo: Cargo) =>
  isReinforced(cargo) && !goesWith ? Math.max(0, price - boughtBefore) : price

export const reinforcementPrice = (reinforcement: Reinforcement, cargo: Cargo, { isReinforcedFree }: FreightTerms) =>
  isReinforcedFree ? 0 : priceOfUpgrade(reinforcement, cargo)

function packingOf(cargo: Cargo, options: ShippingOptions, terms: FreightTerms) {
  const chosen = reinforcements.filter(({ type }) => options.reinforcement?.includes(type))
  const added = materials
    .map((material) => ({ ...material, count: options.materials?.[material.code] ?? 0 }))
    .filter(({ count }) => count)
  return {
    isGift: Boolean(terms.isReinforcedFree) && chosen.some((each) => priceOfUpgrade(each, cargo) > 0),
    reinforcement: sum(chosen.map((each) => reinforcementPrice(each, cargo, terms))),
    reinforcementBefore: sum(chosen.map(({ price }) => price)),
    materials: added,
    materialsPrice: totalPrice(added),
    grams: sum(chosen.map(({ grams }) => grams)) + sum(added.map(({ grams, count }) => grams * count)),
  }
}

export function quoteFreight(
  cargo: Cargo,
  route: ShippingRoute,
  options: ShippingOptions,
  terms: FreightTerms,
  means: Means = {},
) {
  const { line } = route
  const packing = packingOf(cargo, options, terms)
  const weight = weightOfCargo(cargo, packing.grams)
  const lineBefore = linePrice(line, chargeableWeight(weight))
  const freight = Math.round((lineBefore * terms.percent) / 100)
  const isInsured = Boolean(line.isForLarge || (options.isInsured && canInsure(route, cargo)))
  const { photos, isMerged, owed, pieces } = cargo
  const amounts: [name: Charge['name'], yen: number, before?: number][] = [
    ['line', freight, lineBefore],
    ['insurance', isInsured ? insuranceFee(cargo) : 0],
    ['reinforcement', packing.reinforcement, packing.reinforcementBefore],
    ['materials', packing.materialsPrice],
    ['stairs', line.isForLarge && options.isCarriedUp ? stairsFee : 0],
    ['photos', photos === 'paid' ? photosFee : 0, photos && photosFee],
    ['merging', isMerged ? mergingFee : 0],
    ['declaring', declaringFee(cargo)],
    ['duty', dutyOn(pieces, line.duty, freight)],
    ['owedShipping', owed ?? 0],
    ['owedOther', terms.debt ?? 0],
  ]
  const charges = amounts
    .map(([name, yen, fullPrice = yen]): Charge => {
      const title = name === 'insurance' ? `${courierOf(line)}${freightTitles.insurance}` : freightTitles[name]
      return { name, title, yen, fullPrice }
    })
    .filter(({ yen, fullPrice }) => yen || fullPrice)
  const total = sum(charges.map(({ yen }) => yen))
  return {
    route,
    /** The weight of the parcel with its packing. */
    weight,
    isInsured,
    /** Whether the member's level pays for the reinforcement. */
    isGift: packing.isGift,
    materials: packing.materials,
    charges,
    total,
    totalBefore: sum(charges.map(({ fullPrice }) => fullPrice)),
    ...applyDeductions(means, total, packing.reinforcement, route),
  }
}
export type FreightQuote = ReturnType<typeof quoteFreight>

export const chargeYen = ({ charges }: Pick<FreightQuote, 'charges'>, chargeName: Charge['name']) =>
  charges.find(({ name }) => name === chargeName)?.yen ?? 0

function couponValue(
  { minimum, value, place, isForPacking, goesFor }: Coupon,
  yen: number,
  reinforcement: number,
  { line }: ShippingRoute,
) {
  if (goesFor !== 'shipping' || yen < minimum || (place && place.id !== line.code)) return 0
  return isForPacking ? reinforcement : Math.min(value, yen)
}

function applyDeductions({ coupon, points = 0, balance = 0 }: Means, yen: number, reinforcement: number, route: ShippingRoute) {
  const saved = coupon ? couponValue(coupon, yen, reinforcement, route) : 0
  const byPoints = Math.min(points, maxPoints, yen - saved)
  const byBalance = Math.min(balance, yen - saved - byPoints)
  return { saved, points: byPoints, balance: byBalance, due: yen - saved - byPoints - byBalance }
}

export interface Offer {
  route: ShippingRoute
  quote: FreightQuote
  objection?: Objection
  canInsure: boolean
  /** The ports of the shipping method, of which the shopper chooses one. The method itself shows the figures of the best one. */
  ports?: Offer[]
}

/** Shipping methods that accept the parcel come first. */
export function quoteLines(cargo: Cargo, optionsFor: (code: string) => ShippingOptions, terms: FreightTerms): Offer[] {
  const offers = lines
    .filter((line) => matchesSize(line, cargo))
    .map((line): Offer => {
      const each = routesOf(line).map((route): Offer => {
        const quote = quoteFreight(cargo, route, optionsFor(route.code), terms)
        return { route, quote, objection: objectionToRoute(route, cargo, quote.weight), canInsure: canInsure(route, cargo) }
      })
      const best =
        each.find(({ objection }) => !objection) ??
        each.find(({ objection }) => objection?.helps === 'filing') ??
        (each[0] as Offer)
      return line.ports ? { ...best, route: { code: line.code, line }, ports: each } : best
    })
  return [...offers.filter(({ objection }) => !objection), ...offers.filter(({ objection }) => objection)]
}
