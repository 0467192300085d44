import type * as api from '../../../src/api/goods/largeFreight.ts'
import { type Family, Refusal, type Reply } from '../../family.ts'

const perParcel = 2400
const perKilogram = 980

/** In kilograms or centimetres. What nobody could send is refused. */
function amountOf(text = '') {
  const amount = Number(text)
  if (!(amount >= 0 && amount < 10_000)) throw new Refusal(1, '请输入正确的数字')
  return amount
}

export const largeGoods: Family = {
  '/Order/estimateLargeGoodsShippingFee': ({ weight, volume }): Reply<typeof api.orderEstimateLargeGoodsShippingFee> => {
    const counted = Math.ceil(Math.max(amountOf(weight), amountOf(volume)))
    return { price_jp: String(perParcel + counted * perKilogram) }
  },
  '/Order/estimateLargeGoodsVolWeight': ({ length, width, height }): Reply<typeof api.orderEstimateLargeGoodsVolWeight> =>
    ((amountOf(length) * amountOf(width) * amountOf(height)) / 6000).toFixed(2),
}
