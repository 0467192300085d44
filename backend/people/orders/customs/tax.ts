import { customsStatus, type Order as OrderRecord, stepStatus } from '../../../../src/api/orders/order.ts'
import { orderSteps, orderStepTitles } from '../../../../src/api/orders/status.ts'
import { isBySea } from '../../../catalogue/freight/lines.ts'
import { inYen, totalPrice, toYuan } from '../../../catalogue/prices/money.ts'
import { type JsonOf, Refusal, refuse } from '../../../endpoint.ts'
import type { Shopper } from '../../../market.ts'
import { drawingUrl } from '../../../pictures/urls.ts'
import { pointsOf } from '../../rewards/points.ts'
import { refundPayment, refundText } from '../money.ts'
import type { Orders } from '../Orders.ts'
import { countOf, type Order, type Parcel, randomFor, reachedAt, rootOrder, statusInfoOf } from '../order.ts'
import { chargeYen } from '../shipping/freight.ts'
import { addDebt } from '../shipping/owedFees.ts'
import { orderStepOf } from '../stages.ts'
import { isDeclaredParcel } from '../timetable.ts'

export interface ClearedParcel {
  order: Order
  parcel: Parcel
  at: number
}

/** Returns `undefined` for a parcel in transit, and for one whose recipient pays the duty themselves. */
export function clearedParcel(orderOrPart: Order): ClearedParcel | undefined {
  const order = rootOrder(orderOrPart)
  const at = reachedAt(order, 'delivered') ?? reachedAt(order, 'received')
  return order.parcel && at !== undefined && isDeclaredParcel(order) ? { order, parcel: order.parcel, at } : undefined
}

export const clearedParcelOrRefuse = (order: Order) => clearedParcel(order) ?? refuse(4604, '包裹还没有完成清关')

export const dutyPaid = ({ quote }: Parcel) => chargeYen(quote, 'duty')
export const freightPaid = ({ quote }: Parcel) => chargeYen(quote, 'line')

export const declaredGoods = (order: Order) =>
  order.items.filter(countOf).map((item) => ({ goods: item.goods, price: item.price, count: countOf(item) }))
/** For trade, customs also tax the freight. */
export const declaredWorth = (order: Order) =>
  totalPrice(declaredGoods(order)) + (order.parcel?.quote.route.line.duty === 'trade' ? freightPaid(order.parcel) : 0)

export const portOf = ({ quote }: Parcel) => quote.route.port ?? '宁波'
export const flightOrVoyage = ({ quote, sn }: Parcel) =>
  isBySea(quote.route.line) ? ['航次', `HY${sn.slice(-3)}`] : ['航班号', `CK${200 + (Number(sn.slice(-4)) % 90)}`]

function stepsOf(order: Order) {
  const now = orderStepOf(order.stage)
  if (now === undefined) return []
  const isReceived = statusInfoOf(order).step === orderSteps.home
  return orderStepTitles.map((title, index) => ({
    title,
    status: index < now || isReceived ? stepStatus.done : index === now ? stepStatus.now : stepStatus.toCome,
  }))
}

export function customsRecord(orderOrPart: Order): JsonOf<OrderRecord['sunshine_customs']> {
  const order = rootOrder(orderOrPart)
  const { parcel, options, stage } = order
  const isDeclared = isDeclaredParcel(order)
  const steps = stepsOf(order)
  if (!steps.length) return undefined
  // If the service doesn't declare the parcel, the app shows only the steps.
  if (parcel && !isDeclared) return { logistics_tips: { list: steps } }
  if (!isDeclared && !options.isFiled) return undefined
  const hasLeft = reachedAt(order, 'shipped') !== undefined
  const isThrough = Boolean(clearedParcel(order))
  const promises: [name: string, isKept: boolean][] = [
    ['如实申报', hasLeft],
    ['代缴关税', isThrough],
    ['查验全程协助', isThrough],
    ['税费多退少补', isThrough],
  ]
  return {
    logistics_tips: { list: steps },
    service_list: {
      title: '阳光通关服务',
      action: 'vo://mall/card?page_id=customs',
      list: promises.map(([name, isKept]) => ({ name, status: isKept })),
    },
    ...(parcel &&
      isDeclared &&
      hasLeft && {
        customs_info: {
          title: '阳光清关',
          action: 'vo://mall/card?page_id=customs',
          customs_status: isThrough ? customsStatus.cleared : stage === 'customs' ? customsStatus.underWay : customsStatus.toCome,
          parcel_tax_fee_jp: String(dutyPaid(parcel)),
          list: [
            ['口岸', `${portOf(parcel)}口岸`],
            ['申报总价', inYen(declaredWorth(order))],
            ['代缴关税', inYen(dutyPaid(parcel))],
          ].map(([title, value]) => ({ title, text: { value } })),
        },
      }),
  }
}

export function certificateOf(
  orderOrPart: Order,
): JsonOf<Pick<OrderRecord, 'can_apply_tax_certificate' | 'tax_certificate_info'>> {
  const cleared = clearedParcel(orderOrPart)
  if (!cleared || !dutyPaid(cleared.parcel)) return {}
  const { sn, certificate } = cleared.parcel
  const isIssued = certificate?.real !== undefined
  return {
    can_apply_tax_certificate: true,
    tax_certificate_info: certificate
      ? {
          status_desc: isIssued ? '已出具' : '查询中',
          certificate: isIssued ? [drawingUrl(`duty-${sn}-${dutyPaid(cleared.parcel)}-${certificate.real}`)] : [],
        }
      : undefined,
  }
}

const certificatePrice = 100
const minDifferenceYuan = 0.1

function settleDuty(shopper: Shopper, order: Order, parcel: Parcel, difference: number) {
  const yen = Math.abs(difference)
  if (toYuan(yen) < minDifferenceYuan) return '海关实际征收的税金与预缴一致。'
  if (difference < 0) {
    return `实际税金比预缴少，${refundText(refundPayment(parcel, shopper, yen))}。`
  }
  addDebt(shopper, { order, title: '关税差额', yen })
  return `实际税金比预缴多，${inYen(yen)}将随下次国际运费一同支付。`
}

export function askForCertificate(orders: Orders, orderOrPart: Order) {
  const { order, parcel } = clearedParcelOrRefuse(orderOrPart)
  if (parcel.certificate) throw new Refusal(4606, '已申请代理缴税凭证')
  const paid = dutyPaid(parcel)
  if (!paid) throw new Refusal(4604, '该包裹没有缴纳关税')
  const points = pointsOf(orders.shopper)
  if (points.total < certificatePrice) throw new Refusal(4605, `积分不足${certificatePrice}`)
  points.add(-certificatePrice, '查询代理缴税凭证', order.sn)
  parcel.certificate = {}
  orders.runAfterDays(2, () => {
    const real = Math.round((paid * randomFor(order, 'duty').integer(97, 103)) / 100)
    parcel.certificate = { real }
    orders.sendMessage(order, { title: '代理缴税凭证已出具', text: settleDuty(orders.shopper, order, parcel, real - paid) })
  })
}
