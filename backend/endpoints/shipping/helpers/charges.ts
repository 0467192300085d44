import { cardPages } from '../../../../src/api/content/cardPages.ts'
import type { ChargeRow } from '../../../../src/api/orders/chargeRow.ts'
import { chargeableWeight, isBulky } from '../../../catalogue/freight/weights.ts'
import { inYen, yenDigits } from '../../../catalogue/prices/money.ts'
import type { JsonOf } from '../../../endpoint.ts'
import { cardPageLink } from '../../../pages/parts/cards.ts'
import type { Charge, FreightQuote } from '../../../people/orders/shipping/freight.ts'

export const row = (title: string, value: string | number, more: JsonOf<ChargeRow> = {}): JsonOf<ChargeRow> => ({
  title,
  text: { value: typeof value === 'number' ? inYen(value) : value },
  ...more,
})

const deduction = (title: string, amount: number): JsonOf<ChargeRow>[] =>
  amount ? [{ title, text: { value: `-${inYen(amount)}`, style: { color: '#137C4A' } } }] : []

export const deductionRowsOf = ({ saved, points, balance }: FreightQuote) => [
  ...deduction('优惠券抵扣', saved),
  ...deduction('积分抵扣', points),
  ...deduction('余额抵扣', balance),
]

export function chargeRowsOf({ charges, route, weight }: FreightQuote, orderSns: string[]): JsonOf<ChargeRow>[] {
  const { code, line } = route
  const unit = line.unit < 1000 ? `${line.unit}g` : `${line.unit / 1000}kg`
  const explained: Partial<Record<Charge['name'], JsonOf<ChargeRow>>> = {
    line: {
      dialog_title: '国际运费',
      dialog_content: `按${isBulky(weight) ? '体积重量' : ''}${yenDigits(chargeableWeight(weight))}g计费。首重${unit} ${inYen(line.first)}，续重每${unit} ${inYen(line.next)}。`,
    },
    merging: { action: cardPageLink(cardPages.mergingFee) },
    duty: { action: `vo://mall/tariffs?order_sns=${orderSns}&express_type=${code}` },
    owedShipping: { action: `vo://mall/order/additional-fee?order_sn=${orderSns}` },
    owedOther: { action: `vo://mall/order/additional-fee?parcel_sn=${orderSns[0]?.replace(/^[A-Z]+/, 'BG')}` },
  }
  return charges.map(
    ({ name, title, yen: amount, fullPrice }): JsonOf<ChargeRow> => ({
      ...row(title, amount, explained[name]),
      origin_text: fullPrice > amount ? { value: inYen(fullPrice), style: { is_del: true } } : undefined,
    }),
  )
}
