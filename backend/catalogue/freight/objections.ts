import { type FilingStatus, filingStatus } from '../../../src/api/shipping/codes.ts'
import type { Fact } from '../kinds/kind.ts'
import { type Cargo, hasLargeGoods, pieceCount, purchaseYuan, volumeOfCargo, weightOfCargo } from './cargo.ts'
import { courierOf, findLine, isBySea, isForBooks, type Line, onlyForBooks, type PortName } from './lines.ts'
import { chargeableWeight, isBulky, type Weight } from './weights.ts'

export interface Objection {
  text: string
  helps?: 'filing' | 'measuring'
}

export interface ShippingRoute {
  code: string
  line: Line
  port?: PortName
}

type Rule = (route: ShippingRoute, cargo: Cargo, weight: Weight) => string | false | undefined

const kilograms = (grams: number) => Number((grams / 1000).toFixed(2))

const isOwnLine = ({ code }: Line) => code === 'HTT_CC'
const isPlusLine = ({ code }: Line) => code === 'NBHTT_BC'

export function tooHeavyFor({ limit }: Line, weight: Weight) {
  const grams = chargeableWeight(weight)
  return grams > limit && `包裹${isBulky(weight) ? '体积' : ''}重量${kilograms(grams)}kg，超过该物流的上限${kilograms(limit)}kg`
}

/** From this volume on, in cubic centimetres, parcels must be measured before they travel by air. */
const bulkyFrom = 30_000

export const needsMeasuring = ({ code }: Line, cargo: Cargo) =>
  ['JP_EMS', 'JP_MAIL_AIR'].includes(code) && !cargo.isMeasured && volumeOfCargo(cargo) >= bulkyFrom

const notCarried: { what: string; fact: Fact; by: (route: ShippingRoute) => boolean; text?: string }[] = [
  { what: '食品', fact: 'food', by: ({ port, line }) => port === '宁波' || isBySea(line) },
  { what: '化妆品', fact: 'cosmetic', by: ({ port }) => port === '天津' },
  {
    what: '含电池商品',
    fact: 'powered',
    by: ({ line }) => line.code === 'JP_MAIL_AIR',
    text: '含电池商品不能走航空小包',
  },
]

export const notCarriedBy = (route: ShippingRoute) => notCarried.filter(({ by }) => by(route)).map(({ what }) => what)

function refusedGoodsText(route: ShippingRoute, cargo: Cargo) {
  const found = notCarried.find(({ fact, by }) => by(route) && cargo.pieces.some(({ goods }) => goods.product.facts.has(fact)))
  return found && (found.text ?? `该${route.port ? '口岸' : '物流'}不能寄送${found.what}`)
}

/** Customs accept a parcel worth more only if it has a single piece. */
export const maxParcelYuan = 2000
/** The most that several pieces in one parcel may cost, in yuan. EMS has no such limit. */
export const maxYuanTogether = 1000

/** The shopper reads only the first one that their parcel breaks. */
const rules: Rule[] = [
  (_way, { heldBy }) => heldBy,
  ({ code }, { packed }) => packed && packed.code !== code && `包裹已按${findLine(packed.code)?.name}打包，不能更换物流`,
  ({ line }, _cargo, weight) => tooHeavyFor(line, weight),
  refusedGoodsText,
  ({ line }, { pieces }) => isForBooks(line) && pieces.some(({ goods }) => !goods.product.facts.has('media')) && onlyForBooks,
  ({ line }, { pieces }) => isPlusLine(line) && pieces.some(({ goods }) => !goods.isNew) && '仅限全新商品',
  ({ line }, { isMerged }) => isPlusLine(line) && isMerged && '合单订单不支持翔澜通专线PLUS',
  ({ line }, cargo) => isPlusLine(line) && purchaseYuan(cargo) > maxParcelYuan && `包裹商品总价超过${maxParcelYuan}元人民币`,
  ({ line }, cargo) =>
    (isOwnLine(line) || isForBooks(line)) &&
    pieceCount(cargo) > 1 &&
    purchaseYuan(cargo) > maxYuanTogether &&
    `包裹商品总价超过${maxYuanTogether}元人民币，请${cargo.isBundled ? '' : '拆单或'}选择EMS`,
]

export const lowestFilingStatus = (code: string, { pieces }: Cargo) =>
  Math.min(...pieces.map((piece) => piece.filing?.[code] ?? filingStatus.none)) as FilingStatus

export const needsFiling = (line: Line) => isOwnLine(line) || isPlusLine(line)

const filingObjections: Record<FilingStatus, Objection | undefined> = {
  [filingStatus.none]: { text: '商品尚未备案', helps: 'filing' },
  [filingStatus.inReview]: { text: '备案审核中' },
  [filingStatus.passed]: undefined,
  [filingStatus.refused]: { text: '备案未通过，请补充品名后重新申请', helps: 'filing' },
}

/** `weight` includes the chosen packing. */
export function objectionToRoute(route: ShippingRoute, cargo: Cargo, weight = weightOfCargo(cargo)): Objection | undefined {
  for (const rule of rules) {
    const text = rule(route, cargo, weight)
    if (text) return { text }
  }
  if (needsMeasuring(route.line, cargo)) return { text: '包裹体积较大，请先申请测量', helps: 'measuring' }
  return needsFiling(route.line) ? filingObjections[lowestFilingStatus(route.code, cargo)] : undefined
}

export const matchesSize = (line: Line, cargo: Cargo) => Boolean(line.isForLarge) === hasLargeGoods(cargo)

export const canInsure = ({ line, port }: ShippingRoute, { pieces }: Cargo) =>
  Boolean(courierOf(line)) && !(port === '天津' && pieces.some(({ isFragile }) => isFragile))
