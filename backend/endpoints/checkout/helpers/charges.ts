import type { TogetherFees } from '../../../../src/api/checkout/checkout.ts'
import type { ChargeRow } from '../../../../src/api/orders/chargeRow.ts'
import type { BalanceDeduction } from '../../../../src/api/payment/pay.ts'
import { sum } from '../../../catalogue/lists.ts'
import { billOf, billTitles, couponSaving, goodsCheaperJoined, messagesPrice } from '../../../catalogue/prices/bill.ts'
import type { Coupon } from '../../../catalogue/prices/coupons.ts'
import { feeRule, paysShippingLater } from '../../../catalogue/prices/fees.ts'
import { exchangeRate, inYen, yenDigits } from '../../../catalogue/prices/money.ts'
import { servicesPrice } from '../../../catalogue/prices/services.ts'
import type { JsonOf } from '../../../endpoint.ts'
import type { Quote } from '../../../people/orders/quote.ts'

const row = (title: string, value: string, about = ''): JsonOf<ChargeRow> => ({
  title,
  text: { value },
  dialog_title: about && title,
  dialog_content: about,
})

function servicesRow({ items, bill }: Quote): JsonOf<ChargeRow> {
  const usual = sum(items.map(({ services }) => servicesPrice(services)))
  const price = bill.services - messagesPrice(items)
  const origin_text = { value: inYen(usual), style: { is_del: true } }
  return usual === price
    ? row(billTitles.services, inYen(price))
    : { ...row(billTitles.services, inYen(price), '首单的增值服务享9折。'), origin_text }
}

function couponRow({ items, bill, coupon, fitting }: Quote, toTake: Coupon[]): JsonOf<ChargeRow> {
  const title = '优惠券'
  if (coupon) return { title, text: { value: `-${inYen(bill.saved)}`, action: 'coupon', style: { color: '#137C4A' } } }
  if (fitting.length) return { title, text: { value: `${fitting.length}张可用`, action: 'coupon' } }
  const saved = Math.max(0, ...toTake.map((one) => couponSaving(one, items)))
  return saved
    ? { title, text: { value: `领券可省${inYen(saved)}`, action: 'vo://mall/card?page_id=coupons' } }
    : { title, text: { value: '暂无可用', action: 'coupon' } }
}

const aboutMessages = '付款后自动给卖家留言，询问能否降价。留言发出后，即使卖家没有接受，这笔费用也不退。'

/** The amounts add up to what the shopper pays. */
export function chargeRows(quote: Quote, toTake: Coupon[]): JsonOf<ChargeRow>[] {
  const { items, bill, balance } = quote
  const rows = [
    row(billTitles.goods, inYen(bill.goods)),
    items.some(({ goods }) => paysShippingLater(goods))
      ? row(billTitles.shipping, '入库后收取', '商品入库后，与国际运费一同收取。')
      : row(billTitles.shipping, inYen(bill.shipping), '卖家寄到东京仓的运费。同一店铺的商品只收一次。'),
    bill.handling > 0 && row(billTitles.handling, inYen(bill.handling), '骏河屋对每笔邮购订单收取的手续费，集中代购可以节省。'),
    row(billTitles.fee, inYen(bill.fee), feeRule(items[0]?.feeShare)),
    bill.services > messagesPrice(items) && servicesRow(quote),
    messagesPrice(items) > 0 && row('代留言服务费（不退）', inYen(messagesPrice(items)), aboutMessages),
    goodsCheaperJoined(items).length > 0 && { title: '集中代购', text: { value: '', action: 'centPurchase' } },
    couponRow(quote, toTake),
    balance > 0 && row('余额抵扣', `-${inYen(balance)}`),
    row('当前汇率', `1日元=${exchangeRate}人民币`),
  ]
  return rows.filter((one) => one !== false)
}

const balanceNotes = (held: number) => `<ul>
  ${held ? `<li>可用余额包括上次出价占用的${inYen(held)}，付款后转到这次出价。</li>` : ''}
  <li>余额可以抵扣手续费、日本国内运费和增值服务费，不能抵扣商品价格。</li>
  <li>订单取消或退款后，抵扣的部分退回余额。</li>
</ul>`

export function balanceRecord(
  { bill, feeLeft, deductible, canDeduct, balance, wholeBalance, heldByBids }: Quote,
  isUsed: boolean,
): JsonOf<BalanceDeduction> {
  const fees = [
    [billTitles.fee, feeLeft],
    [billTitles.shipping, bill.shipping],
    [billTitles.handling, bill.handling],
    [billTitles.services, bill.services],
  ] as const
  return {
    total_amount: wholeBalance,
    can_deduct_jp: balance || canDeduct,
    show_user_balance: true,
    use_balance_deduct: isUsed,
    trans_discount_items: fees.flatMap(([name, amount]) => (amount ? [{ name, discount_amount: yenDigits(amount) }] : [])),
    max_discount_amount: deductible,
    tips: balanceNotes(heldByBids),
  }
}

export function togetherRecord({ items }: Quote): JsonOf<TogetherFees> {
  const joinable = goodsCheaperJoined(items)
  const [alone, joined] = [billOf(items), billOf(items, { isJoined: true })]
  return {
    org_shipping_fee_jp: alone.shipping,
    org_trafficker_fee_jp: alone.handling,
    together_shipping_fee_jp: joined.shipping,
    together_trafficker_fee_jp: joined.handling,
    together_cnt: joinable.length,
    together_order_cnt: 3 + ((joinable[0]?.goods.likes ?? 0) % 9),
    together_diff_fee_jp: alone.total - joined.total,
  }
}
