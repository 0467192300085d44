import type { ShippingAddress } from '../../../src/api/account/address.ts'
import { type ApplicationStatus, applicationStatus } from '../../../src/api/freebuy/codes.ts'
import { findShopByUrl } from '../../catalogue/freebuy/shopGoods.ts'
import { firstOrderShare } from '../../catalogue/prices/bill.ts'
import { inYen } from '../../catalogue/prices/money.ts'
import { day, now } from '../../catalogue/time.ts'
import type { Shopper } from '../../market.ts'
import { newId } from '../newId.ts'
import { sendOrderMessage } from '../orders/course.ts'
import { ordersOf } from '../orders/index.ts'
import { sentence } from '../orders/money.ts'
import type { Order, OrderMessage } from '../orders/order.ts'
import type { Choices } from '../orders/quote.ts'
import { feeShareOf } from '../rewards/membership.ts'
import { schedule } from '../schedule.ts'
import { hasOrdered } from '../standing.ts'
import { type Wish, Wishes } from './Wishes.ts'
import { objectionToWish, withShopPrice } from './wishObjections.ts'

/** What the shopper has chosen with the application, for the order that follows once the service approves it. */
interface Terms {
  choices: Choices
  address?: ShippingAddress
  options: Order['options']
  payId?: string
}

export interface Application {
  sn: string
  items: Wish[]
  terms: Terms
  state: 'inReview' | 'approved' | 'refused'
  since: number
  atFault: Wish[]
  reason: string
  order?: Order
}

/** In minutes. */
const reviewTime = { known: 2, new: 4 }
const refusedStay = 30 * day

const isNewShop = ({ goods }: Wish) => findShopByUrl(goods.page)?.isNew
const listPage = (status: ApplicationStatus) => `/freebuy/order?status=${status}`

/** A shopper's purchases from shops outside the app: the wish list, and the applications made from it. */
export class FreePurchases {
  readonly wishes = new Wishes()
  /** The latest first. */
  private applications: Application[] = []

  constructor(private readonly shopper: Shopper) {}

  get inReview() {
    return this.applications.filter(({ state }) => state === 'inReview')
  }

  get toPay() {
    return this.applications.filter(({ order }) => order?.stage === 'unpaid' && !order.isRemoved)
  }

  get refused() {
    return this.applications.filter(({ state, since }) => state === 'refused' && now() - since < refusedStay)
  }

  /** Whether the next application would be the shopper's first order. */
  get isFirst() {
    return !hasOrdered(this.shopper) && !this.inReview.length
  }

  get feeShare() {
    return this.isFirst ? 0.5 : feeShareOf(this.shopper)
  }

  /** Sets the shopper's share of the fee and of services, so that the later order costs what they see now. */
  withMemberPrices(wishes: Wish[]): Wish[] {
    const { feeShare, isFirst } = this
    return wishes.map((wish) => ({ ...wish, feeShare, servicesShare: isFirst ? firstOrderShare : 1 }))
  }

  apply(ids: string[], terms: Terms) {
    const items = this.withMemberPrices(ids.map((id) => this.wishes.findOrRefuse(id)))
    const { coupon } = ordersOf(this.shopper).quote(items, terms.choices)
    const choices = { ...terms.choices, usesCoupon: Boolean(coupon), couponId: coupon?.id }
    const application = this.add(items, { ...terms, choices })
    this.wishes.remove(ids)
    schedule(this.shopper, items.some(isNewShop) ? reviewTime.new : reviewTime.known, () => this.decide(application))
    return application
  }

  private add(items: Wish[], terms: Terms) {
    const sn = `YS${newId()}`
    const application: Application = { sn, items, terms, state: 'inReview', since: now(), atFault: [], reason: '' }
    this.applications.unshift(application)
    return application
  }

  /**
   * Decides an application. Refuses what the service can't buy, or everything if the shopper wants all or nothing. The rest
   * becomes an order.
   */
  decide(application: Application) {
    const { items, terms, state } = application
    if (state !== 'inReview') return
    const atFault = items.filter(objectionToWish)
    const isAllRefused = atFault.length > 0 && terms.options.whenMissing === 'refundAll'
    const good = isAllRefused ? [] : items.filter((item) => !atFault.includes(item))
    if (!good.length) return this.refuse(application, atFault)
    application.items = good
    this.approve(application)
    if (atFault.length) this.refuse(this.add(atFault, terms), atFault)
  }

  private approve(application: Application) {
    const { items: wishes, terms } = application
    const items = wishes.map(withShopPrice)
    const hasNewPrice = items.some((item) => !wishes.includes(item))
    application.items = items
    const orders = ordersOf(this.shopper)
    const { choices, address, options } = terms
    const ifUnpaid = () => this.wishes.putBack(items)
    const quote = orders.quote(items, choices)
    const order = orders.place(quote, { address, options, ifUnpaid })
    application.order = order
    // The order may be paid when the shopper reads the message, and has then left the list of unpaid ones.
    const link = () => (order.stage === 'unpaid' ? listPage(applicationStatus.unpaid) : `/order_detail?order_sn=${order.sn}`)
    this.setState(application, 'approved', {
      title: '代购申请已通过',
      text: sentence(
        hasNewPrice && '价格已按原站更正',
        choices.usesCoupon && !quote.coupon && '优惠券已不能使用',
        `请在24小时内支付${inYen(order.due.paid)}`,
      ),
      link,
    })
  }

  private refuse(application: Application, atFault: Wish[]) {
    application.atFault = atFault
    const [, another] = atFault
    application.reason = atFault.map((one) => (another ? `${one.goods.nameZh}：` : '') + objectionToWish(one)).join('；')
    this.wishes.putBack(application.items)
    this.setState(application, 'refused', {
      title: '代购申请未通过',
      text: application.reason,
      link: listPage(applicationStatus.refused),
    })
  }

  private setState(application: Application, state: Application['state'], message: OrderMessage) {
    application.state = state
    application.since = now()
    sendOrderMessage(application, this.shopper, message)
  }
}
