import type { ShippingAddress } from '../../../src/api/account/address.ts'
import { alreadyBought, tooLateToRefund } from '../../../src/api/orders/operations.ts'
import { orderStatusInfo, orderSteps } from '../../../src/api/orders/status.ts'
import { bidStatus } from '../../../src/api/orders/tabs.ts'
import { goodsCheaperJoined, type PurchaseItem, priceOf } from '../../catalogue/prices/bill.ts'
import { now } from '../../catalogue/time.ts'
import { Refusal } from '../../endpoint.ts'
import { addressesOf } from '../account/addresses.ts'
import { isLargeFor, isMarkedAsLarge } from '../largeGoods.ts'
import { newId } from '../newId.ts'
import { markUsed, type OwnedCoupon } from '../rewards/coupons.ts'
import { hasOrdered } from '../standing.ts'
import { type Bid, recordBid } from './bids.ts'
import { buy, enterStage, orderRefundText, reserveGoods, settleWin } from './course.ts'
import { inspect, isToBeInspected } from './customs/inspections.ts'
import { assertCanPay, nothing, refundPayment, reserve } from './money.ts'
import { OrdersInTime } from './OrdersInTime.ts'
import {
  isAddressable,
  isInspected,
  needsDocuments,
  type Order,
  type OrderItem,
  refusePost,
  rootOrder,
  setStage,
  statusInfoOf,
  statusOf,
  statusText,
} from './order.ts'
import { type Choices, type Quote, quoteFor } from './quote.ts'
import { type Freight, payFreight, weighParcel } from './shipping/parcels.ts'
import type { OrderStage } from './stages.ts'
import { waitsForOtherParcel } from './timetable.ts'
import { scheduleBundling } from './together/bundles.ts'
import * as joining from './together/joining.ts'
import { splitByParcel } from './together/parcelLimit.ts'
import { examineSoon } from './warehouse/examination.ts'
import { cancelServices, payForLostBoxes } from './warehouse/services.ts'

type NewOrder = Pick<Order, 'address' | 'options' | 'bid' | 'ifUnpaid'> & {
  payId?: string
  speedCoupon?: OwnedCoupon
}

/** A raised bid uses the balance and coupons only once it is paid, since the earlier bid holds them until then. */
function paymentFor(
  { bill, coupon, balance }: Quote,
  isRaised: boolean,
  speedCoupon?: OwnedCoupon,
): Pick<Order, 'due' | 'coupons' | 'heldByBid'> {
  const coupons = [coupon, speedCoupon].filter((one) => one !== undefined)
  const due = { paid: bill.total - balance, balance, points: 0 }
  return isRaised ? { coupons: [], due: { ...due, balance: 0 }, heldByBid: { coupons, due } } : { coupons, due }
}

export class Orders extends OrdersInTime {
  quote(items: PurchaseItem[], choices: Choices = {}, bid?: Bid) {
    const replaced = this.replacedBy(bid)
    return quoteFor(this.shopper, items, { ...choices, isFirst: !hasOrdered(this.shopper, replaced), replaced })
  }

  /**
   * The shopper's earlier bids on the same item that still hold money. A new bid cancels an unpaid one at once, and a paid one
   * when it is paid itself.
   */
  private replacedBy = (bid?: Bid) =>
    bid ? this.bidsOn(bid.goods).filter(({ stage }) => stage === 'unpaid' || stage === 'bidding') : []

  /** `kind` is the beginning of the order's number. */
  add(
    kind: string,
    order: Omit<Order, 'id' | 'sn' | 'history' | 'stageStartedAt' | 'items'>,
    items: (id: string) => OrderItem[],
  ) {
    const id = newId()
    const history = [{ to: order.stage, at: now() }]
    const added: Order = { ...order, id, sn: `${kind}${id}`, history, stageStartedAt: now(), items: items(id) }
    this.all.unshift(added)
    return added
  }

  /** Reserves the goods until the order is paid or expires. An auction continues until a bid or its buy-now price is paid. */
  place(quote: Quote, { speedCoupon, payId = '1', ...newOrder }: NewOrder): Order {
    const { items, bill } = quote
    const replaced = this.replacedBy(newOrder.bid)
    for (const order of replaced) if (order.stage === 'unpaid') this.cancel(order)
    const isRaised = replaced.some(({ stage }) => stage === 'bidding')
    const payment = { ...paymentFor(quote, isRaised, speedCoupon), returned: nothing, payId }
    const order = this.add('CX', { ...newOrder, ...payment, bill, stage: 'unpaid', grams: 0, children: [] }, (id) =>
      items.map((each, index) => ({
        ...each,
        price: priceOf(each),
        id: `${id}${index + 1}`,
        grams: each.goods.product.grams,
        covered: { yen: 0 },
        isLarge: isLargeFor(this.shopper, each.goods),
      })),
    )
    if (newOrder.options.isJoined) order.options.isJoined = goodsCheaperJoined(items).length > 0
    if (!order.bid) reserveGoods(items, this.shopper)
    reserve(order, this.shopper)
    return order
  }

  pay(order: Order) {
    this.catchUp()
    if (order.stage !== 'unpaid') throw new Refusal(4102, order.paidAt ? '订单已支付' : '订单已关闭')
    const { bid } = order
    if (bid && !bid.goods.stock) throw new Refusal(4102, '竞拍已结束')
    if (bid) this.replaceBids(order, bid)
    order.paidAt = now()
    if (bid && !bid.isBuyNow) {
      recordBid(order)
      return enterStage(order, this.shopper, 'bidding')
    }
    if (bid) reserveGoods(order.items, this.shopper)
    for (const one of order.options.isByParcel ? splitByParcel(order, this) : [order]) this.beginBuying(one)
  }

  private beginBuying(order: Order) {
    enterStage(order, this.shopper, 'paid')
    const isSurprise = order.items.some(({ isLarge, goods }) => isLarge && !isMarkedAsLarge(this.shopper, goods))
    if (isSurprise) this.hold(order, 'large', undefined, () => this.moveTowards(order, 'refunded', '24小时内没有确认，'))
    else if (order.options.isHurried) this.moveTowards(order, 'bought')
  }

  private replaceBids(order: Order, { goods }: Bid) {
    const { heldByBid } = order
    const earlier = this.bidsOn(goods).filter(({ stage }) => stage === 'bidding' || stage === 'outbid')
    // An outbid shopper already has their money back.
    const running = earlier.filter(({ stage }) => stage === 'bidding')
    if (heldByBid) assertCanPay(heldByBid, this.shopper, running)
    for (const one of running) refundPayment(one, this.shopper)
    for (const one of earlier) {
      one.closeReason = '已更新出价'
      setStage(one, 'withdrawn')
    }
    if (heldByBid) {
      Object.assign(order, heldByBid, { heldByBid: undefined })
      reserve(order, this.shopper)
    }
    // The new bid may have taken over the coupon, so the messages come last.
    for (const one of running)
      this.sendMessage(one, {
        title: '已更新出价',
        text: `上次出价的${orderRefundText(one)}。`,
        link: `/my/auction?status=${bidStatus.calledOff}`,
      })
  }

  cancel(order: Order) {
    if (['cancelled', 'expired'].includes(order.stage)) return
    if (order.stage !== 'unpaid') throw new Refusal(4103, '订单已付款，不能取消')
    enterStage(order, this.shopper, 'cancelled')
  }

  withdraw(order: Order) {
    if (order.stage === 'withdrawn') return
    if (order.stage !== 'bidding') throw new Refusal(4108, '该出价不能取消')
    enterStage(order, this.shopper, 'withdrawn')
  }

  refund(order: Order) {
    if (order.stage === 'refunded') return
    this.idleOrRefuse(order, 'large')
    if (order.stage === 'bought' || order.stage === 'won') throw new Refusal(alreadyBought, '订单已被代购接单')
    if (order.stage !== 'paid') throw new Refusal(tooLateToRefund, `订单${statusText(order)}，不能申请退款`)
    if (now() < this.times.refundableFrom(order)) throw new Refusal(4114, '现在还不能退款')
    order.hold = undefined
    enterStage(order, this.shopper, 'refunded')
  }

  /** Records whether the shopper still wants an item that turned out to be large. */
  resolveLarge(order: Order, isWanted: boolean) {
    if (order.hold?.kind !== 'large') {
      const isDone = order.history.some(({ to }) => to === 'large') && (order.stage === 'refunded') !== isWanted
      if (isDone) return
      throw new Refusal(4116, '该订单无需确认')
    }
    order.hold = undefined
    if (isWanted) {
      const large = order.items.filter((item) => item.isLarge)
      const back = cancelServices(large, 'large', order, this)
      if (back) this.sendMessage(order, { title: '已取消大件商品的增值服务', text: `${back}。` })
    }
    this.moveTowards(order, isWanted ? 'bought' : 'refunded')
  }

  /** Has an order bought before those of other shoppers, but not earlier than now. */
  prioritize(order: Order) {
    order.options.isFirst = true
    const due = this.times.nextStage(order)?.at ?? now()
    order.stageStartedAt += Math.max(0, now() - due)
  }

  expedite(order: Order, coupon: OwnedCoupon) {
    this.idleOrRefuse(order)
    markUsed(coupon, order.sn)
    order.coupons.push(coupon)
    order.options.isHurried = true
    this.moveTowards(order, 'bought')
  }

  ship(order: Order, freight: Freight) {
    this.findAvailableOrRefuse(order.sn)
    const parcel = payFreight(order, this.shopper, freight)
    order.parcel = parcel
    // A parcel that was packed before its freight was paid isn't packed again.
    this.moveTowards(order, order.packed ? 'packed' : 'packing')
    return parcel
  }

  receive(orderOrPart: Order) {
    const order = rootOrder(orderOrPart)
    const { step = orderSteps.payment } = statusInfoOf(order)
    if (step === orderSteps.home) return
    if (isInspected(order))
      throw new Refusal(4115, needsDocuments(order) ? '请先提交查验信息' : '海关正在核对，查验通过后才能确认收货')
    if (step < orderSteps.flight) throw new Refusal(4105, '包裹还没有寄出')
    order.hold = undefined
    this.moveTowards(order, 'received')
  }

  /** Records that the shopper has written a post about an order. */
  markPosted(order: Order) {
    if (order.stage === 'posted') return
    if (order.stage !== 'received') refusePost()
    enterStage(order, this.shopper, 'posted')
  }

  remove(orderOrPart: Order) {
    const order = rootOrder(orderOrPart)
    const status = statusOf(order)
    if (status === undefined || !orderStatusInfo[status].isOver) throw new Refusal(4107, '订单还没有结束，不能删除')
    order.isRemoved = true
  }

  /** The order keeps a copy, so later changes to the address book don't affect it. */
  changeAddress(order: Order, address: ShippingAddress) {
    order.address = { ...address }
    this.endDelays()
  }

  /** Also gives orders without an address the default one, as soon as the shopper has one. */
  override catchUp() {
    super.catchUp()
    const [home] = addressesOf(this.shopper).list
    if (!home) return
    for (const order of this.all) if (!order.address && isAddressable(order, 'stored')) this.changeAddress(order, home)
  }

  combine = (orders: Order[], address?: ShippingAddress) => joining.merge(this, orders, address)
  undoCombine = (order: Order) => joining.undoMerge(this, order)
  bundle = (orders: Order[]) => joining.bundle(this, orders)
  split = (order: Order, parts: joining.Part[]) => joining.split(this, order, parts)

  /**
   * Moves an order towards a stage, and begins the work there. It may end elsewhere, such as refunded if sold out. `reason`
   * begins the message.
   */
  moveTowards(order: Order, target: OrderStage, reason?: string) {
    if (target === 'shipped' && waitsForOtherParcel(order, this.all)) return this.hold(order, 'delay')
    const stage = this.outcome(order, target)
    enterStage(order, this.shopper, stage, reason)
    if (stage === 'won') scheduleBundling(order, this)
    if (stage === 'stored') examineSoon(order, this)
    if (stage === 'packed') {
      weighParcel(this, order)
      payForLostBoxes(order, this)
    }
    if (stage === 'customs' && isToBeInspected(order)) inspect(this, order)
    this.endDelays()
  }

  /** The stage that an order really reaches. It differs from the wanted one if the goods are sold out, for example. */
  private outcome(order: Order, target: OrderStage): OrderStage {
    if (target === 'bought') return buy(order, this.shopper)
    if (target !== 'won' || !order.bid) return target
    // Another shopper has bought the item at its buy-now price.
    if (!order.bid.goods.stock) return 'outbid'
    settleWin(order, this.shopper)
    return 'won'
  }

  private endDelays() {
    for (const order of this.all) {
      if (order.hold?.kind !== 'delay' || waitsForOtherParcel(order, this.all)) continue
      this.release(order)
      this.moveTowards(order, 'shipped')
    }
  }
}
