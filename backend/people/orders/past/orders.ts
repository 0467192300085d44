import type { ServiceValues } from '../../../../src/api/checkout/serviceKinds.ts'
import { siteIds } from '../../../../src/api/sellers/siteIds.ts'
import { filing } from '../../../catalogue/freight/filing.ts'
import { askForCertificate } from '../customs/tax.ts'
import type { Orders } from '../Orders.ts'
import type { Order } from '../order.ts'
import { cargoOfOrders } from '../shipping/cargo.ts'
import { findWay, freightTitles, quoteFreight } from '../shipping/freight.ts'
import { owe, oweShipping } from '../shipping/owedFees.ts'
import { packFirst } from '../shipping/parcels.ts'
import { discardFee } from '../warehouse/discards.ts'
import { findWrong } from '../warehouse/examination.ts'
import { reweighFee } from '../warehouse/reweighing.ts'
import { payForService } from '../warehouse/services.ts'
import { splitPlanOf } from '../warehouse/splitPlan.ts'
import { splitFee } from '../warehouse/splits.ts'
import type { Wanted } from './goods.ts'

/** Something that a member did with an order, so many days after it was made. */
type Deed = [days: number, act: (order: Order, orders: Orders) => void]

/** An order that somebody made who has bought here for months. */
export interface PastOrder extends Wanted {
  daysAgo: number
  isUnpaid?: boolean
  /** Of the seller's price, in percent. */
  offered?: number
  services?: Partial<ServiceValues>
  /** Goes to somebody who isn't in the address book. */
  isForRelative?: boolean
  /** Was sent home after so many days, by this line or the usual one. */
  sent?: number
  line?: string
  received?: number
  shown?: number
  deeds?: Deed[]
  /** A second order, made a day earlier, that was put into one parcel with it after so many days. */
  mergedAfter?: number
}

/** Wants to pay for the true weight. */
function packForPost(order: Order, orders: Orders) {
  const way = findWay('JP_EMS')
  if (way) packFirst(orders, order, quoteFreight(cargoOfOrders([order]), way, {}, { percent: 100 }))
}

/** Doesn't want to send home the box that came with the goods. */
function throwBoxAway({ sn, items: [item] }: Order, orders: Orders) {
  const mark_images = [item?.goods.pictures[0]?.slice(1)]
  const application = { type: 2, order_goods_id: item?.id, description_list: [{ desc: '外包装盒', count: 1, mark_images }] }
  payForService(discardFee(orders, { order_sn: sn, discard_data: [application] }), orders.shopper)
}

/** Wants each kind of its goods in a parcel of its own. */
function splitByKind(order: Order, orders: Orders) {
  for (const item of order.items) splitPlanOf(order).bind([{ item, count: item.count }])
  payForService(splitFee(orders, { order_sn: order.sn }), orders.shopper)
}

/** The seller sent it at the shopper's cost. */
const sendUnpaid = (order: Order) => oweShipping(order, { title: freightTitles.owedShipping, yen: 350, hasWaybill: true })

/** Its duty turned out higher once it was home. */
const oweDuty = (order: Order, { shopper }: Orders) => owe(shopper, { order, title: '代缴关税差额', yen: 60 })

/** Doubts what the scale has shown. */
const weighAgain = ({ sn }: Order, orders: Orders) => payForService(reweighFee(orders, { order_sn: sn }), orders.shopper)

/** Customs could make nothing of what it is. */
function refuseFiling({ items }: Order) {
  const { refused, none } = filing
  for (const item of items) item.filings = { NBHTT_CC: refused, TJHTT_CC: refused, NBHTT_BC: none }
}

/** One of every kind, the latest first, so that all of them can be seen at once. */
export const pastOrders: PastOrder[] = [
  { daysAgo: 0, isUnpaid: true },
  { daysAgo: 0.3, siteId: siteIds.mercari },
  { daysAgo: 0.4, isJoined: true },
  { daysAgo: 0.6, isLarge: true },
  { daysAgo: 1.8, kinds: 2, isHalfGone: true },
  { daysAgo: 5.2, services: { pic_type: 1 } },
  {
    daysAgo: 6.5,
    costsShipping: true,
    deeds: [
      [4.2, weighAgain],
      [5, sendUnpaid],
    ],
  },
  { daysAgo: 9, kinds: 2, services: { pic_type: 1 }, deeds: [[8.8, ({ items }) => findWrong(items.at(-1))]] },
  { daysAgo: 13, price: [20_000, 22_000], deeds: [[8, throwBoxAway]] },
  { daysAgo: 15, kinds: 2, deeds: [[14, splitByKind]] },
  { daysAgo: 17, deeds: [[9, packForPost]] },
  { daysAgo: 19, mergedAfter: 17 },
  { daysAgo: 22, mergedAfter: 20, sent: 21.5 },
  { daysAgo: 24, isForRelative: true, sent: 21 },
  { daysAgo: 27, isForRelative: true, sent: 21.4 },
  { daysAgo: 29, price: [50_500, 60_000], sent: 23 },
  { daysAgo: 33, sent: 24.5, line: 'JP_EMS' },
  { daysAgo: 40, price: [12_000, 18_000], sent: 9, received: 22 },
  {
    daysAgo: 46,
    price: [5000, 8000],
    mergedAfter: 10,
    sent: 11,
    received: 24,
    deeds: [[30, (order, orders) => askForCertificate(orders, order)]],
  },
  { daysAgo: 52, sent: 7, received: 19, shown: 21 },
  { daysAgo: 55, isUnpaid: true },
  { daysAgo: 57, isUnpaid: true, deeds: [[0.1, (order, orders) => orders.cancel(order)]] },
  { daysAgo: 59, siteId: siteIds.own, deeds: [[20, refuseFiling]] },
  { daysAgo: 70 },
  { daysAgo: 71, sent: 10, received: 22, shown: 25, deeds: [[27, oweDuty]] },
  { daysAgo: 76, deeds: [[0.3, (order, orders) => orders.refund(order)]] },
  { daysAgo: 82, offered: 80 },
  { daysAgo: 88, kinds: 2, deeds: [[6, splitByKind]], sent: 9, received: 22, shown: 25 },
  {
    daysAgo: 94,
    isLarge: true,
    deeds: [[0.1, (order, orders) => orders.answerLarge(order, true)]],
    sent: 8,
    received: 20,
    shown: 24,
  },
]
