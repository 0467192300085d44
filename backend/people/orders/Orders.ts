import { auctionAt, isAuction } from '../../catalogue/auctions.ts'
import type { Goods } from '../../catalogue/goods.ts'
import { sell } from '../../catalogue/making/stock.ts'
import { type Bought, priceOf } from '../../catalogue/prices/bill.ts'
import { at, minute, now } from '../../catalogue/time.ts'
import { Refusal } from '../../family.ts'
import type { Shopper } from '../../market.ts'
import type { KeptCoupon } from '../rewards/coupons.ts'
import { type BidStatus, bidStatusOf, nextOfBid } from './bids.ts'
import { buy, enter, holdsGoods, restock, settleWin, tellOf } from './course.ts'
import { giveBack, nothing, reserve } from './money.ts'
import { beginAt, goOn, nextStep, type Order, type OrderItem, type Parcel, statusOf } from './order.ts'
import { type Choices, type Quote, quoteFor } from './quote.ts'
import { type OrderStage, type OrderStatus, orderStages, orderStatus, type ParcelStage, parcelStages } from './stages.ts'

/** What the way home costs, in yen, and what pays it beside money. */
interface Freight {
  freight: number
  coupon?: KeptCoupon
  balance?: number
  points?: number
}

type Wanted = Pick<Order, 'address' | 'wishes' | 'request' | 'bid'> & { speedCoupon?: KeptCoupon }

const isCalledOff = (stage: OrderStage) => ['cancelled', 'expired', 'withdrawn'].includes(stage)
const isOver = ({ stage }: Order) =>
  ['shown', 'cancelled', 'expired', 'forfeited', 'refunded', 'rejected', 'lost', 'withdrawn'].includes(stage)

/** All that somebody has ordered, with its whole life. Whoever wants something done with an order asks here. */
export class Orders {
  /** The latest first. */
  readonly all: Order[] = []
  readonly parcels: Parcel[] = []
  /** How long a day in the life of new orders takes. It is short, so that one can try the whole road. */
  pace = minute
  private count = 0

  constructor(private readonly shopper: Shopper) {}

  find(sn?: string) {
    const found = this.all.find((order) => order.sn === sn && !order.isRemoved)
    if (!found) throw new Refusal(4001, '订单不存在')
    return found
  }

  at(...statuses: OrderStatus[]) {
    return this.all.filter((order) => {
      const status = statusOf(order)
      return !order.isRemoved && status !== undefined && statuses.includes(status)
    })
  }

  bidsAt = (status: BidStatus) => this.all.filter((order) => !order.isRemoved && bidStatusOf(order) === status)

  /** The shopper's last bid in the auction that runs now, unless it was called off. */
  bidOn(goods: Goods) {
    const endsAt = isAuction(goods) && auctionAt(goods).endsAt
    return this.all.find(({ bid, stage }) => bid?.goods.pid === goods.pid && bid.endsAt === endsAt && !isCalledOff(stage))
  }

  /** Whether anything was ever paid, also if the money came back. */
  get hasPaid() {
    return this.all.some(({ paidAt }) => paidAt)
  }

  /** What a repeated request has already made. */
  madeBy = (request: string) => this.all.find((order) => order.stage === 'unpaid' && order.request === request)

  /** What a purchase would cost now. */
  quote = (bought: Bought[], choices: Choices = {}) => quoteFor(this.shopper, bought, { ...choices, isFirst: !this.hasPaid })

  /** Keeps the goods for the shopper until the order is paid or expires. */
  place({ bought, bill, coupon, balance }: Quote, { speedCoupon, ...wanted }: Wanted): Order {
    const id = `${this.shopper.uid}${String(++this.count).padStart(4, '0')}`
    const sn = `CX${id}`
    const order: Order = {
      ...wanted,
      ...beginAt<OrderStage>('unpaid', this.pace),
      sn,
      id,
      items: bought.map((each, place): OrderItem => ({ ...each, price: priceOf(each), id: `${id}${place + 1}` })),
      bill,
      coupons: [coupon, speedCoupon].filter((one) => one !== undefined),
      due: { paid: bill.total - balance, balance, points: 0 },
      returned: nothing,
    }
    if (holdsGoods(order)) for (const { goods, count } of bought) sell(goods, count)
    reserve(order, this.shopper)
    this.all.unshift(order)
    return order
  }

  pay(order: Order) {
    this.catchUp()
    if (order.stage !== 'unpaid') throw new Refusal(4102, '订单已关闭')
    const earlier = order.bid && this.bidOn(order.bid.goods)
    if (earlier?.stage === 'bidding') enter(earlier, this.shopper, 'withdrawn')
    order.paidAt = now()
    enter(order, this.shopper, holdsGoods(order) ? 'paid' : 'bidding')
    if (order.wishes.isHurried && holdsGoods(order)) this.moveOrder(order, 'bought')
  }

  cancel(order: Order) {
    if (order.stage !== 'unpaid') throw new Refusal(4103, '订单已付款，不能取消')
    enter(order, this.shopper, 'cancelled')
  }

  /** Takes back a bid that nobody has topped yet. */
  withdraw(order: Order) {
    if (order.stage !== 'bidding') throw new Refusal(4108, '该出价不能取消')
    enter(order, this.shopper, 'withdrawn')
  }

  /** As long as nobody has bought it yet. */
  refund(order: Order) {
    if (order.stage === 'bought') throw new Refusal(4109, '订单已被代购接单')
    if (order.stage !== 'paid') throw new Refusal(4104, '该订单不能申请退款')
    restock(order)
    enter(order, this.shopper, 'refunded')
  }

  /** Sends home in one parcel what lies in the warehouse, once its freight is paid. */
  send(orders: Order[], { freight, coupon, balance = 0, points = 0 }: Freight, address = orders[0]?.address) {
    const [first] = orders
    if (!first || orders.some(({ stage }) => stage !== 'stored')) throw new Refusal(4201, '只有已入库的订单才能发货')
    const sn = first.sn.replace('CX', 'BG')
    const saved = coupon ? Math.min(coupon.coupon.value, freight - balance - points) : 0
    const parcel: Parcel = {
      ...beginAt<ParcelStage>('packing', this.pace),
      sn,
      orders,
      address,
      freight,
      coupons: coupon ? [coupon] : [],
      due: { paid: freight - saved - balance - points, balance, points },
      returned: nothing,
      paidAt: now(),
    }
    reserve(parcel, this.shopper)
    this.parcels.push(parcel)
    for (const order of orders) {
      order.parcel = parcel
      enter(order, this.shopper, 'travelling')
    }
    this.tellOfParcel(parcel)
    return parcel
  }

  /** Has a parcel unpacked that is not closed yet. Its orders wait in the warehouse again. */
  recall({ parcel }: Order) {
    if (parcel?.stage !== 'packing') throw new Refusal(4202, '包裹已经打包，不能撤回')
    this.parcels.splice(this.parcels.indexOf(parcel), 1)
    giveBack(parcel, this.shopper)
    for (const order of parcel.orders) {
      order.parcel = undefined
      goOn(order, 'stored')
      tellOf(order, this.shopper, ['已撤回发货申请', '商品放回仓库，运费已经退还。'])
    }
  }

  receive({ parcel }: Order) {
    if (!parcel || parcelStages[parcel.stage].status !== orderStatus.sent) throw new Refusal(4105, '包裹还没有寄出')
    this.moveParcel(parcel, 'received')
  }

  /** The shopper has shown to others what came. */
  show(order: Order) {
    if (order.stage !== 'received') throw new Refusal(4106, '该订单不能晒单')
    enter(order, this.shopper, 'shown')
  }

  remove(order: Order) {
    if (!isOver(order)) throw new Refusal(4107, '订单还没有结束，不能删除')
    order.isRemoved = true
  }

  /** Moves on all that is due by now, each step at its own moment, however late somebody looks. */
  catchUp() {
    for (let step = this.nextStep; step && step.at <= now(); step = this.nextStep) at(step.at, step.take)
  }

  private get nextStep() {
    const orders = this.all.flatMap((order) => {
      const next = nextOfBid(order) ?? nextStep(order, orderStages)
      return next ? { at: next.at, take: () => this.moveOrder(order, next.to) } : []
    })
    const parcels = this.parcels.flatMap((parcel) => {
      const next = nextStep(parcel, parcelStages)
      return next ? { at: next.at, take: () => this.moveParcel(parcel, next.to) } : []
    })
    return [...orders, ...parcels].sort((a, b) => a.at - b.at)[0]
  }

  private moveOrder(order: Order, stage: OrderStage) {
    if (stage === 'won') settleWin(order, this.shopper)
    enter(order, this.shopper, stage === 'bought' ? buy(order, this.shopper) : stage)
  }

  private moveParcel(parcel: Parcel, stage: ParcelStage) {
    goOn(parcel, stage)
    this.tellOfParcel(parcel)
    if (stage === 'received') for (const order of parcel.orders) enter(order, this.shopper, 'received')
  }

  private tellOfParcel({ stage, orders: [first] }: Parcel) {
    const { news } = parcelStages[stage]
    if (news && first) tellOf(first, this.shopper, news)
  }
}
