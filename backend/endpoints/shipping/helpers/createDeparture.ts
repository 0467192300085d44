import type { payInfo } from '../../../../src/api/shipping/freight.ts'
import { notVerified } from '../../../../src/api/shipping/inspection.ts'
import type { ApiRequest } from '../../../ApiRequest.ts'
import { daysText, isBySea, isDeclared } from '../../../catalogue/freight/lines.ts'
import { objectionToRoute } from '../../../catalogue/freight/objections.ts'
import { type Fields, type FieldsOf, isYes, Refusal } from '../../../endpoint.ts'
import { isVerified } from '../../../people/account/identities.ts'
import { ordersOf } from '../../../people/orders/index.ts'
import { cargoOfOrders } from '../../../people/orders/shipping/cargo.ts'
import { findRoute, quoteFreight } from '../../../people/orders/shipping/freight.ts'
import { shippingChoicesOf } from '../../../people/orders/shipping/shippingChoices.ts'
import { type Departure, freightTermsOf } from './pricing.ts'

type DepartureFields = Fields<'order_sn' | 'type' | 'reinforce_type'> & Partial<FieldsOf<typeof payInfo>>

export function createDeparture(
  { order_sn, type = '', reinforce_type, use_insure, use_climbing }: DepartureFields,
  { user }: ApiRequest,
): Departure {
  const order = ordersOf(user).findAvailableOrRefuse(order_sn)
  const route = findRoute(type)
  if (!route || (route.line.ports && !route.port)) throw new Refusal(4302, '请选择清关口岸')
  const choices = shippingChoicesOf(order)
  if (!order.packed) choices.reinforce(route.code, reinforce_type)
  const isInsured = order.packed?.isInsured ?? isYes(use_insure)
  const options = { ...choices.optionsFor(route.code), isInsured, isCarriedUp: isYes(use_climbing) }
  const cargo = cargoOfOrders([order])
  const objection = objectionToRoute(route, cargo, quoteFreight(cargo, route, options, freightTermsOf(user)).weight)
  if (objection) throw new Refusal(4302, objection.text)
  if (!order.address) throw new Refusal(4303, '请先选择收货地址')
  if (isDeclared(route.line) && !isVerified(user)) throw new Refusal(notVerified, '请先完成实名认证')
  return { order, cargo, route, options }
}

export function remindersFor({ cargo, route: { line } }: Departure) {
  const isFragile = cargo.pieces.some((piece) => piece.isFragile)
  const notes = [
    isFragile && '包裹含易碎商品，运输途中可能破损',
    isBySea(line) && `海运预计${daysText(line)}送达`,
    !isDeclared(line) && '如产生关税，由收件人自行缴纳',
  ]
  return notes.flatMap((title) => (title ? [{ title }] : []))
}
