import { filingModes, filingStatus } from '../../../../src/api/shipping/codes.ts'
import { measuringStatus, type ShippingLine } from '../../../../src/api/shipping/line.ts'
import { type Cargo, cargoOf, goodsPriceOf } from '../../../catalogue/freight/cargo.ts'
import { daysText, isBySea, isDeclared, type Line } from '../../../catalogue/freight/lines.ts'
import {
  lowestFilingStatus,
  needsFiling,
  needsMeasuring,
  notCarriedBy,
  objectionToRoute,
  type ShippingRoute,
} from '../../../catalogue/freight/objections.ts'
import { reinforcements } from '../../../catalogue/freight/packing.ts'
import { dutyOn } from '../../../catalogue/freight/tax.ts'
import { exchangeRate, inYen, toYuan, yenDigits } from '../../../catalogue/prices/money.ts'
import type { JsonOf } from '../../../endpoint.ts'
import { chargeYen, insuranceFee, type Offer, stairsFee } from '../../../people/orders/shipping/freight.ts'
import { photoUrl } from '../../../pictures/urls.ts'
import { chargeRowsOf } from './charges.ts'

interface TravelContext {
  cargo: Cargo
  orderSns: string[]
  isVerified: boolean
  /** The numbers of other parcels to the same person that are still at customs. */
  waitsFor: string[]
  isBeingMeasured?: boolean
  /** HTML with a link to split the order or undo its merge, if possible. */
  parting?: string
  reinforcementFor: (code: string) => number[]
}

/** If the recipient pays the duty on arrival, estimates it, so that shoppers can compare. */
function dutyText({ duty }: Line, { pieces }: Cargo, paid: number) {
  if (duty !== 'onArrival') return paid ? `${duty === 'trade' ? '综合税' : '关税'}已含` : '免关税'
  const due = dutyOn(pieces, 'post', 0)
  return due ? `关税自付约${yenDigits(Math.round(toYuan(due)))}元` : '预计免关税'
}

function lineText({ route, quote, objection, canInsure }: Offer, cargo: Cargo) {
  const { line } = route
  const days = `${daysText(line)}送达`
  if (objection && !objection.helps) return days
  const insurance = line.isForLarge ? '含保价' : canInsure ? '可保价' : '无保价'
  const paid = chargeYen(quote, 'duty')
  return `${days}\n${[dutyText(line, cargo, paid), insurance, ...notCarriedBy(route).map((what) => `不承运${what}`)].join('，')}`
}

function splitAdvice({ quote: { route }, objection }: Offer, { cargo, parting }: TravelContext) {
  if (!parting || !objection || objection.helps) return undefined
  const takesSome = cargo.pieces.some((piece) => {
    const alone = cargoOf([{ ...piece, count: 1 }])
    return !objectionToRoute(route, alone)
  })
  return takesSome ? `${parting}后，部分商品可选` : undefined
}

const filingTags = {
  [filingStatus.none]: { text: '未备案', fg_color: '#6E6E6E', bg_color: '#F1F2F5' },
  [filingStatus.inReview]: { text: '审核中', fg_color: '#8A5A00', bg_color: '#FFF5DC' },
  [filingStatus.passed]: { text: '已备案', fg_color: '#137C4A', bg_color: '#E6F6EE' },
  [filingStatus.refused]: { text: '未通过', fg_color: '#C92A2A', bg_color: '#FDECEC' },
}

export const lineRecord = (offer: Offer, travelling: TravelContext): JsonOf<ShippingLine> => ({
  ...routeRecord(offer, travelling),
  children: offer.ports?.map((port) => routeRecord(port, travelling)),
})

function routeRecord(offer: Offer, travelling: TravelContext): JsonOf<ShippingLine> {
  // If the method has several ports, `quote` is for the best one, and names it in its own route.
  const { route, quote, objection, canInsure } = offer
  const { cargo, orderSns, isVerified, waitsFor, isBeingMeasured } = travelling
  const { line, code } = route
  const { total, totalBefore, weight } = quote
  const declared = isDeclared(line)
  const measured = needsMeasuring(line, cargo)
  const mustWait = declared && waitsFor.length > 0
  return {
    type: code,
    title: line.name,
    desc: lineText(offer, cargo),
    sub_title: splitAdvice(offer, travelling),
    can_select: !objection,
    msg: objection?.text,
    need_auth: declared && !isVerified,
    zh_shipping_fee_jp: String(total),
    zh_shipping_fee: toYuan(total).toFixed(2),
    exchange_rate: String(exchangeRate),
    origin_shipping_fee_jp: String(totalBefore),
    total_discount_jp: String(totalBefore - total),
    parcel_tax_fee_jp: String(chargeYen(quote, 'duty')),
    order_weight: String(weight.onScale),
    charge_details: chargeRowsOf(quote, orderSns),
    can_insure: canInsure,
    insure_fee_jp: String(insuranceFee(cargo)),
    insure_amount_jp: String(goodsPriceOf(cargo)),
    show_climbing_fee_jp: line.isForLarge ? stairsFee : 0,
    reinforce_info: reinforcementRecord(
      travelling.reinforcementFor(quote.route.code),
      chargeYen(quote, 'reinforcement') + chargeYen(quote, 'materials'),
    ),
    show_declare_info: declared,
    ...filingRecord(quote.route, cargo, objection?.helps === 'filing'),
    port_info: route.port ? portRecord(route, cargo) : undefined,
    applying_order_max_num: mustWait,
    applying_consignee_list_idcard: mustWait ? waitsFor : undefined,
    first_select_tip: isBySea(line)
      ? { enable: true, storage_key: 'sea_takes_long', content: `海运预计${daysText(line)}送达，是否选择？` }
      : undefined,
    air_large_volume_measure: measured
      ? { apply_status: isBeingMeasured ? measuringStatus.underWay : measuringStatus.possible }
      : undefined,
  }
}

const hasUnfiled = ({ code, ports }: Line, { pieces }: Cargo) =>
  pieces.some((piece) => (ports ?? [{ code }]).every((port) => piece.filing?.[port.code] !== filingStatus.passed))

function filingRecord(route: ShippingRoute, cargo: Cargo, isMissing: boolean): JsonOf<ShippingLine> {
  const { code, line } = route
  return {
    filing_mode: needsFiling(line) ? (line.ports ? filingModes.post : filingModes.trade) : filingModes.none,
    filing_status: needsFiling(line) ? lowestFilingStatus(code, cargo) : filingStatus.none,
    can_apply_filing: isMissing,
    // Why no port can be chosen: some goods aren't filed at any port, or each of them at another one.
    err_no: !isMissing ? undefined : hasUnfiled(line, cargo) ? 'filing_notfound' : 'filing_waring',
  }
}

const portRecord = ({ code, line, port }: ShippingRoute, cargo: Cargo): JsonOf<NonNullable<ShippingLine['port_info']>> => ({
  title: `${port}口岸`,
  port_desc: port,
  icon: photoUrl('icon-1f6a2'),
  filing_status_tag: needsFiling(line) ? filingTags[lowestFilingStatus(code, cargo)] : undefined,
})

function reinforcementRecord(types: number[], price: number): JsonOf<NonNullable<ShippingLine['reinforce_info']>> {
  const chosen = reinforcements.filter(({ type }) => types.includes(type))
  return {
    type: 'reinforce',
    title: chosen.map(({ name }) => name).join('、'),
    price_text: inYen(price),
    selected: true,
    selected_type: types.join(','),
  }
}
