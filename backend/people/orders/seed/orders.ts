import { photoCodes, type ServiceValues } from '../../../../src/api/checkout/serviceKinds.ts'
import { discardTypes } from '../../../../src/api/orders/orderGoods.ts'
import { siteIds } from '../../../../src/api/sellers/siteIds.ts'
import { filingStatus } from '../../../../src/api/shipping/codes.ts'
import { askForCertificate } from '../customs/tax.ts'
import type { Orders } from '../Orders.ts'
import type { Order } from '../order.ts'
import { cargoOfOrders } from '../shipping/cargo.ts'
import { findRoute, freightTitles, quoteFreight } from '../shipping/freight.ts'
import { addDebt, oweShipping } from '../shipping/owedFees.ts'
import { packFirst } from '../shipping/parcels.ts'
import { storageTime } from '../stages.ts'
import { storageTimeOf } from '../timetable.ts'
import { discardFee } from '../warehouse/discards.ts'
import { reportWrongItem } from '../warehouse/examination.ts'
import { reweighFee } from '../warehouse/reweighing.ts'
import { payForService } from '../warehouse/services.ts'
import { splitPlanOf } from '../warehouse/splitPlan.ts'
import { splitFee } from '../warehouse/splits.ts'
import type { GoodsCriteria } from './goods.ts'

/** `days` count from the order. */
type DatedAction = [days: number, act: (order: Order, orders: Orders) => void]

export interface PastOrder extends GoodsCriteria {
  daysAgo: number
  isUnpaid?: boolean
  services?: Partial<ServiceValues>
  /** Whether the parcel goes to a relative who isn't in the member's address book. */
  isForRelative?: boolean
  /** Days after the order until its freight was paid. The parcel leaves two days later. */
  freightPaidAfter?: number
  /** The shipping method of the parcel, if not the usual one. */
  line?: string
  receivedAfter?: number
  postedAfter?: number
  actions?: DatedAction[]
  /** Days after the order until it was merged with a second one, which was placed a day earlier. */
  mergedAfter?: number
}

function packForPost(order: Order, orders: Orders) {
  const route = findRoute('JP_EMS')
  if (route) packFirst(orders, order, quoteFreight(cargoOfOrders([order]), route, {}, { percent: 100 }))
}

function throwBoxAway({ sn, items: [item] }: Order, orders: Orders) {
  const mark_images = [item?.goods.pictures[0]?.slice(1)]
  const application = {
    type: discardTypes.parts,
    order_goods_id: item?.id,
    description_list: [{ desc: '外包装盒', count: 1, mark_images }],
  }
  payForService(discardFee(orders, { order_sn: sn, discard_data: [application] }), orders.shopper)
}

function splitByKind(order: Order, orders: Orders) {
  for (const item of order.items) splitPlanOf(order).bind([{ item, count: item.count }])
  payForService(splitFee(orders, { order_sn: order.sn }), orders.shopper)
}

/** The seller shipped the goods at the shopper's cost, which is still due. */
const sendUnpaid = (order: Order) => oweShipping(order, { title: freightTitles.owedShipping, yen: 350, hasWaybill: true })

const oweDuty = (order: Order, { shopper }: Orders) => addDebt(shopper, { order, title: '代缴关税差额', yen: 60 })

const weighAgain = ({ sn }: Order, orders: Orders) => payForService(reweighFee(orders, { order_sn: sn }), orders.shopper)

function findLastWrong(order: Order, orders: Orders) {
  const item = order.items.at(-1)
  if (item) reportWrongItem(item, order, orders)
}

/** Makes the order older by the extra storage time of the member's level, so that its storage ends soon for every member. */
function bringNearEnd(order: Order, { shopper }: Orders) {
  const longer = storageTimeOf(shopper) - storageTime
  order.stageStartedAt -= longer
  if (order.paidAt) order.paidAt -= longer
  for (const step of order.history) step.at -= longer
}

function refuseFiling({ items }: Order) {
  const { refused, none } = filingStatus
  for (const item of items) item.filings = { NBHTT_CC: refused, TJHTT_CC: refused, NBHTT_BC: none }
}

/** The latest first. They cover every state and kind. */
export const pastOrders: PastOrder[] = [
  { daysAgo: 0, isUnpaid: true },
  { daysAgo: 0.3, siteId: siteIds.mercari },
  { daysAgo: 0.4, isJoined: true },
  { daysAgo: 0.6, isLarge: true },
  { daysAgo: 1.8, kinds: 2, isHalfGone: true },
  { daysAgo: 5.2, services: { pic_type: photoCodes.opened } },
  {
    daysAgo: 6.5,
    costsShipping: true,
    actions: [
      [4.2, weighAgain],
      [5, sendUnpaid],
    ],
  },
  { daysAgo: 9, kinds: 2, services: { pic_type: photoCodes.opened }, actions: [[8.8, findLastWrong]] },
  { daysAgo: 13, price: [20_000, 22_000], actions: [[8, throwBoxAway]] },
  { daysAgo: 15, kinds: 2, actions: [[14, splitByKind]] },
  { daysAgo: 17, actions: [[9, packForPost]] },
  { daysAgo: 19, mergedAfter: 17 },
  { daysAgo: 22, mergedAfter: 20, freightPaidAfter: 21.5 },
  { daysAgo: 24, isForRelative: true, freightPaidAfter: 21 },
  { daysAgo: 27, isForRelative: true, freightPaidAfter: 21.4 },
  { daysAgo: 29, price: [50_500, 60_000], freightPaidAfter: 23 },
  { daysAgo: 33, freightPaidAfter: 24.5, line: 'JP_EMS' },
  { daysAgo: 40, price: [12_000, 18_000], freightPaidAfter: 9, receivedAfter: 22 },
  {
    daysAgo: 46,
    price: [5000, 8000],
    mergedAfter: 10,
    freightPaidAfter: 11,
    receivedAfter: 24,
    actions: [[30, (order, orders) => askForCertificate(orders, order)]],
  },
  { daysAgo: 52, freightPaidAfter: 7, receivedAfter: 19, postedAfter: 21 },
  { daysAgo: 55, isUnpaid: true },
  { daysAgo: 57, isUnpaid: true, actions: [[0.1, (order, orders) => orders.cancel(order)]] },
  {
    daysAgo: 59,
    siteId: siteIds.own,
    actions: [
      [20, refuseFiling],
      [58.9, bringNearEnd],
    ],
  },
  { daysAgo: 71, freightPaidAfter: 10, receivedAfter: 22, postedAfter: 25, actions: [[27, oweDuty]] },
  { daysAgo: 76, actions: [[0.3, (order, orders) => orders.refund(order)]] },
  { daysAgo: 82, refused: 80 },
  { daysAgo: 88, kinds: 2, actions: [[6, splitByKind]], freightPaidAfter: 9, receivedAfter: 22, postedAfter: 25 },
  {
    daysAgo: 94,
    isLarge: true,
    actions: [[0.1, (order, orders) => orders.resolveLarge(order, true)]],
    freightPaidAfter: 8,
    receivedAfter: 20,
    postedAfter: 24,
  },
  { daysAgo: 100 },
]
