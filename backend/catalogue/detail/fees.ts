import { auctionShown, isAuction, priceNow } from '../auctions.ts'
import { chanceOf } from '../chance.ts'
import { estimatedDuty } from '../freight/tax.ts'
import type { Goods } from '../goods.ts'
import { offText } from '../membership/privileges.ts'
import { toYuan, yenText } from '../prices/money.ts'
import { findSite } from '../sites.ts'
import { fullTimeText } from '../time.ts'

/** What the service takes for buying goods of that price, in yen. Members of high levels pay only a share of it. */
export const serviceFee = (price: number, share = 1) => Math.round(Math.max(200, Math.round((price * 0.05) / 10) * 10) * share)

/** Tells how the fee comes about. */
export const feeRule = (share = 1) =>
  `按商品价格的5%收取，每件最低200日元${share < 1 ? `，再享${offText(Math.round(share * 100))}` : ''}。`

/** Prices there are what the service's customers pay, its fee included. */
export const includesFee = ({ siteId }: Goods) => siteId === '21'

/** Shops send a large purchase to the warehouse for free, but what was auctioned always at its own fee. In yen. */
export const freeShippingFrom = 12_000

/** What the seller takes for sending goods to the warehouse in Japan, in yen. Most private sellers send for free. */
export function domesticShipping(goods: Goods) {
  // What a shop asked for by link takes is known, and owed, once the goods have arrived.
  if (goods.page) return 0
  const chance = chanceOf(`shipping ${goods.variantOf?.pid ?? goods.pid}`)
  if (isAuction(goods)) return chance.oneOf([0, 520, 750, 980])
  if (goods.seller.isBusiness && goods.price >= freeShippingFrom) return 0
  return findSite(goods.siteId)?.isSecondHand ? 0 : chance.oneOf([0, 0, 0, 480, 660])
}

/** What the protected way through Japan costs beside it. Only who bids has the choice. */
export const guardFee = 200

/** What this shop takes for each order by mail, in yen. */
export const mailOrderFee = 380

const row = (text: string, value: string, explain?: string, more?: object) => ({
  key: { text, dialog_title: text, dialog_content: explain },
  val: { text: value, more },
})

/** Whoever bids may have the goods sent in a way that can be followed. */
export function guardOf(goods: Goods) {
  const fee = domesticShipping(goods)
  return isAuction(goods)
    ? { express_guard: 1, guard_no_fee_jp: String(fee), guard_yes_fee_jp: String(fee + guardFee) }
    : undefined
}

export const shippingText = (fee: number) => (fee ? `${yenText(fee)}日元` : '免日本运费')

/** What buying the goods costs beside its price, and what else there is to know. Grouped as the page shows it. */
export function feeGroups(goods: Goods, { inChinese = false, feeShare = 1 } = {}) {
  const shipping = domesticShipping(goods)
  const now = [
    includesFee(goods)
      ? row('手续费', '已包含在商品价格中')
      : row('手续费', `${yenText(serviceFee(priceNow(goods), feeShare))}日元`, feeRule(feeShare)),
    row('日本国内运费', shippingText(shipping), '卖家寄到澄岫日本仓库的运费。', guardOf(goods)),
    ...(goods.siteId === '1' ? [row('日本通贩手续费', `${yenText(mailOrderFee)}日元`, '骏河屋对每笔邮购订单收取一次。')] : []),
  ]
  const later = [
    row('国际运费', '到仓后按重量计算'),
    row('翔澜通专线推测关税', `约${Math.round(toYuan(estimatedDuty(goods)))}人民币`),
  ]
  const facts = factsOf(goods, inChinese).map(([label, value]) => row(label, value))
  return [
    { type: 'fee', title: isAuction(goods) ? '得标后付' : '下单时付', list: now },
    { type: 'freight', title: '到日本仓后付', list: later },
    { type: 'attr', title: '商品信息', default_show_count: 4, list: facts },
  ]
}

/** All that the site says of the goods in short: the facts, and the number under which it lists the goods. */
export const baseInfoOf = (goods: Goods, inChinese = false): [label: string, value: string][] => [
  ...factsOf(goods, inChinese),
  [goods.siteId === '2' ? 'ASIN' : '商品编号', goods.pid],
]

/** What there is to know of the goods, in Japanese or in Chinese. */
function factsOf(goods: Goods, inChinese = false): [label: string, value: string][] {
  const { kind, condition, colour, size, seller, presaleTime } = goods
  const say = (ja: string, zh: string) => (inChinese ? zh : ja)
  const facts: [string, string | undefined][] = [
    ['商品状态', say(condition.name, condition.nameZh)],
    ['分类', say(`${kind.department.name} > ${kind.name}`, `${kind.department.nameZh} > ${kind.nameZh}`)],
    ['颜色', colour && say(colour[1], colour[2])],
    ['尺码', size],
    [
      '发货地',
      chanceOf(seller.id).oneOf([
        say('東京都', '东京都'),
        say('大阪府', '大阪府'),
        say('愛知県', '爱知县'),
        say('福岡県', '福冈县'),
      ]),
    ],
    ['发货时间', say('1〜2日で発送', '1至2天内发货')],
    ['预售时间', presaleTime],
  ]
  if (isAuction(goods)) {
    const { endsAt, step, bids } = auctionShown(goods)
    facts.push(['出价次数', `${bids}次`], ['加价单位', `${yenText(step)}日元`], ['结束时间', fullTimeText(endsAt)])
  }
  return facts.filter((fact): fact is [string, string] => Boolean(fact[1]))
}
