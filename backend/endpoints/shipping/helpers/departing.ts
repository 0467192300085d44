import type { payInfo } from '../../../../src/api/shipping/freight.ts'
import { notVerified } from '../../../../src/api/shipping/inspection.ts'
import type { ApiRequest } from '../../../apiRequest.ts'
import { isBySea, isDeclared } from '../../../catalogue/freight/lines.ts'
import { objectionToWay } from '../../../catalogue/freight/objections.ts'
import { type Fields, type FieldsOf, isYes, Refusal } from '../../../endpoint.ts'
import { isVerified } from '../../../people/account/identities.ts'
import { ordersOf } from '../../../people/orders/index.ts'
import { cargoOfOrders } from '../../../people/orders/shipping/cargo.ts'
import { findWay, quoteFreight } from '../../../people/orders/shipping/freight.ts'
import { choicesFor } from '../../../people/orders/shipping/shippingChoices.ts'
import { type Departing, standingOf } from './pricing.ts'

type Travelling = Fields<'order_sn' | 'type' | 'reinforce_type'> & Partial<FieldsOf<typeof payInfo>>

export function departing(
  { order_sn, type = '', reinforce_type, use_insure, use_climbing }: Travelling,
  { user }: ApiRequest,
): Departing {
  const order = ordersOf(user).free(order_sn)
  const way = findWay(type)
  if (!way || (way.line.ports && !way.port)) throw new Refusal(4302, '请选择清关口岸')
  const choices = choicesFor(order)
  if (!order.packed) choices.reinforce(way.code, reinforce_type)
  const isInsured = order.packed?.isInsured ?? isYes(use_insure)
  const options = { ...choices.optionsFor(way.code), isInsured, isCarriedUp: isYes(use_climbing) }
  const cargo = cargoOfOrders([order])
  const objection = objectionToWay(way, cargo, quoteFreight(cargo, way, options, standingOf(user)).weight)
  if (objection) throw new Refusal(4302, objection.text)
  if (!order.address) throw new Refusal(4303, '请先选择收货地址')
  if (isDeclared(way.line) && !isVerified(user)) throw new Refusal(notVerified, '请先完成实名认证')
  return { order, cargo, way, options }
}

export function remindersFor({ cargo, way: { line } }: Departing) {
  const isFragile = cargo.pieces.some((piece) => piece.isFragile)
  const notes = [
    isFragile && '包裹含易碎商品，运输途中可能破损',
    isBySea(line) && `海运预计${line.days}送达`,
    !isDeclared(line) && '如产生关税，由收件人自行缴纳',
  ]
  return notes.flatMap((title) => (title ? [{ title }] : []))
}
