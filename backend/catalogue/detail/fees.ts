import { noServices } from '../../../src/api/checkout/serviceKinds.ts'
import { feeTitles, type GoodsFeeGroup, type GoodsFeeRow, type GoodsShippingFee } from '../../../src/api/goods/fees.ts'
import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { filingModes } from '../../../src/api/shipping/codes.ts'
import { usualRouteCode } from '../../../src/api/shipping/knownLines.ts'
import type { JsonOf } from '../../endpoint.ts'
import { quantityStepOf } from '../amounts.ts'
import { isAuction, publicAuctionState } from '../auctions.ts'
import { estimatedDuty } from '../freight/tax.ts'
import type { Goods } from '../goods.ts'
import { billOf, billTitles } from '../prices/bill.ts'
import { domesticShipping, feeRule, guardFee, includesFee, paysShippingLater } from '../prices/fees.ts'
import { inYen, yuanDigits } from '../prices/money.ts'
import { fullTimeText } from '../time.ts'

type Row = JsonOf<GoodsFeeRow>

const row = (text: string, value: string, explain?: string, more?: NonNullable<Row['val']>['more']): Row => ({
  key: { text, dialog_title: text, dialog_content: explain },
  val: { text: value, more },
})

/** The fees of an auction's seller for shipping without and with a tracking number. */
export function trackingFees(goods: Goods): JsonOf<GoodsShippingFee> | undefined {
  const fee = domesticShipping(goods)
  return isAuction(goods) && !paysShippingLater(goods)
    ? { express_guard: 1, guard_no_fee_jp: String(fee), guard_yes_fee_jp: String(fee + guardFee) }
    : undefined
}

export const shippingText = (goods: Goods, fee: number) =>
  paysShippingLater(goods) ? '和国际运费一同支付' : fee ? inYen(fee) : '免日本运费'

/** The costs that are paid with the order. An auction has no total, since the shopper chooses the bid. */
function purchaseCosts(goods: Goods, feeShare: number) {
  const count = quantityStepOf(goods)
  const bill = billOf([{ goods, count, services: noServices, feeShare }])
  const fee = `${inYen(bill.fee)}${isAuction(goods) ? '起' : ''}`
  const extras = [
    includesFee(goods) ? row(billTitles.fee, '已包含在商品价格中') : row(billTitles.fee, fee, feeRule(feeShare)),
    row(billTitles.shipping, shippingText(goods, bill.shipping), '卖家寄到东京仓的运费。', trackingFees(goods)),
    ...(bill.handling ? [row(billTitles.handling, inYen(bill.handling), '骏河屋对每笔邮购订单收取一次。')] : []),
  ]
  if (isAuction(goods)) return [row('您的出价', '出价时付清', bidRule), ...extras]
  const title = count > 1 ? `${billTitles.goods} x${count}` : billTitles.goods
  return [row(title, inYen(bill.goods)), ...extras, row(feeTitles.total, inYen(bill.total))]
}

const bidRule = '出价被超过或没有得标时，全额原路退回。成交价低于您的出价时，退回差额。'

export function feeGroups(goods: Goods, feeShare = 1): JsonOf<GoodsFeeGroup>[] {
  const duty = row(feeTitles.duty, `约${yuanDigits(estimatedDuty(goods))}人民币`)
  const action = `vo://mall/tariffs?type=goods_id&pid=${encodeURIComponent(goods.pid)}&filing_mode=${filingModes.post}&express_type=${usualRouteCode}`
  const later = [row('国际运费', '按入库重量计算'), { ...duty, key: { ...duty.key, action } }]
  const facts = factsOf(goods, true).map(([label, value]) => row(label, value))
  return [
    { type: 'fee', title: isAuction(goods) ? '出价时付' : '下单时付', list: purchaseCosts(goods, feeShare) },
    { type: 'freight', title: '入库后付', list: later },
    { type: 'attr', title: '商品信息', default_show_count: 4, list: facts },
  ]
}

export const baseInfoOf = (goods: Goods, inChinese = false): [label: string, value: string][] => [
  ...factsOf(goods, inChinese),
  numberOf(goods),
]

function numberOf({ siteId, pid }: Goods): [label: string, value: string] {
  if (siteId === siteIds.amazon) return ['ASIN', pid]
  // The page shows this site's facts without labels, so the text itself has to name the number.
  return siteId === siteIds.mandarake ? ['备注', `商品编号 ${pid}`] : ['商品编号', pid]
}

function factsOf(goods: Goods, inChinese: boolean): [label: string, value: string][] {
  const { kind, condition, colour, size, seller, place = seller.place, presaleTime } = goods
  const say = (ja: string, zh: string) => (inChinese ? zh : ja)
  const facts: [string, string | undefined][] = [
    ['商品状态', say(condition.name, condition.nameZh)],
    ['分类', say(`${kind.department.name} > ${kind.name}`, `${kind.department.nameZh} > ${kind.nameZh}`)],
    ['颜色', colour && say(colour[1], colour[2])],
    ['尺码', size],
    ['发货地', say(...place)],
    ['发货时间', presaleTime ? undefined : say('1〜2日で発送', '1至2天内发货')],
    ['预售时间', presaleTime],
  ]
  if (isAuction(goods)) {
    const { endsAt, step } = publicAuctionState(goods)
    facts.push(['加价单位', inYen(step)], ['结束时间', fullTimeText(endsAt)])
  }
  return facts.filter((fact): fact is [string, string] => Boolean(fact[1]))
}
