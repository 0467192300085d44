import type * as api from '../../../src/api/goods/largeFreight.ts'
import { findLine, type Line, linePrice } from '../../catalogue/freight/lines.ts'
import { volumePerKilogram } from '../../catalogue/freight/weights.ts'
import { type Endpoints, type FieldsOf, Refusal, type ResponseOf } from '../../endpoint.ts'

/** A weight in kilograms or a length in centimetres. */
function parseMeasure(text = '') {
  const amount = Number(text)
  if (!(amount >= 0 && amount < 10_000)) throw new Refusal(1, '请输入正确的数字')
  return amount
}

const byAir = findLine('NBKYDJ_CC') as Line

export const largeGoods: Endpoints = {
  '/Order/estimateLargeGoodsShippingFee': ({
    weight,
    volume,
  }: FieldsOf<typeof api.orderEstimateLargeGoodsShippingFee>): ResponseOf<typeof api.orderEstimateLargeGoodsShippingFee> => {
    const kilograms = Math.max(parseMeasure(weight), parseMeasure(volume))
    return { price_jp: String(linePrice(byAir, kilograms * 1000)) }
  },
  '/Order/estimateLargeGoodsVolWeight': ({
    length,
    width,
    height,
  }: FieldsOf<typeof api.orderEstimateLargeGoodsVolWeight>): ResponseOf<typeof api.orderEstimateLargeGoodsVolWeight> =>
    ((parseMeasure(length) * parseMeasure(width) * parseMeasure(height)) / volumePerKilogram).toFixed(2),
}
