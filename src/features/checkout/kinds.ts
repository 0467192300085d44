import { type ShippingAddress, shippingAddress } from '~/api/account/address'
import { cartAttachValueAddService } from '~/api/checkout/cart'
import * as api from '~/api/checkout/checkout'
import type { ServiceValues } from '~/api/checkout/serviceKinds'
import {
  freePurchaseAttachValueAddService,
  freePurchaseFreePurchasePreview,
  freePurchaseSubmitReview,
} from '~/api/freebuy/application'
import { freePurchaseGetList } from '~/api/freebuy/freePurchase'
import { openMyAuctionsPage, openOrderDetailPage } from '~/features/orders/openers'
import { findUnpaidOrder } from '~/features/payment/findUnpaidOrder'
import { takeFoundByPicture } from '~/features/search/foundByPicture'
import { sendStatRecord, sendUserActionEvent, type UserActionScene, userActionSceneName } from '~/stores/statistics'
import type { Checkout } from './Checkout'
import { openBidSubmittedPage, type Purchase } from './openers'
import type { PricedChoices } from './Pricing'

type Recheck = Parameters<typeof api.orderRecheckCreditSecond>[0]

/** Each kind names what it sends. `payment` and `order` go with all of them. */
export interface CheckoutKind {
  preview: (
    payment: api.PreviewChoices,
    choices: Pick<PricedChoices, 'purchase_together' | 'vas_options'> & { address?: ShippingAddress },
  ) => Promise<api.CheckoutPreview>
  /** Resolves with nothing if the response names no order. */
  submit: (form: Checkout['form']) => Promise<api.SubmittedOrder | 'inReview' | undefined>
  /**
   * Finds out whether the items were submitted, after a lost response. Left out for a bid, which the back end takes only once.
   * `since` is in milliseconds.
   */
  findSubmitted?: (pids: string[], since: number) => Promise<{ order_sn: string } | 'inReview' | undefined>
  /** Opens the page that follows the payment. */
  showOrder?: (order_sn: string, isPaid: boolean) => void
  /** Whether only the robot can speed up the purchase, since the back end takes no 秒切券 for it. */
  takesNoSpeedCoupon?: boolean
  /** Whether the items become an order at once. Not for bids and applications. */
  isOrderedNow?: boolean
  /** Whether the service reviews the items first, so that there is no order or payment yet. */
  isReviewed?: boolean
  /** Saves the services of an item in the cart or the wish list. Left out, they are sent with the order. */
  attachServices?: (id: string, services: ServiceValues) => Promise<void>
  /** The fields that identify the items in other requests. */
  goods: Pick<Recheck, 'scene' | 'ids' | 'pid' | 'buy_count' | 'user_options'>
  apply_bundle?: boolean
  /**
   * Whether the purchase is a bid, which becomes an order only if it wins. A friend can't pay for it, and the page closes without
   * a question.
   */
  isBid?: boolean
  /** Whether the user can't leave a remark, and needn't agree to anything. */
  skipsNotices?: boolean
}

export function kindOf(purchase: Purchase, scene: UserActionScene = {}): CheckoutKind {
  const pay_src = userActionSceneName(scene)
  switch (purchase.kind) {
    case 'cart':
      return cart(purchase)
    case 'buyNow':
      return buyNow(purchase, pay_src)
    case 'cheaper':
      return cheaper(purchase, pay_src)
    case 'request':
      return request(purchase)
    case 'auction':
      return auction(purchase, pay_src)
  }
}

type PurchaseOf<Kind extends Purchase['kind']> = Purchase & { kind: Kind }

const shortAddress = (to?: ShippingAddress) =>
  to
    ? {
        consignee: to.consignee,
        country: to.country_name,
        province: to.province_name,
        city: to.city_name,
        district: to.district_name,
        address: to.address,
        mobile: to.mobile,
      }
    : {}
const wholeAddress = (to?: ShippingAddress) =>
  Object.fromEntries(
    Object.entries(to ? shippingAddress(to) : {}).map(([name, value]) => [name, value === '' ? null : (value ?? null)]),
  )

const report = (tai: '1' | '2') => void sendUserActionEvent({ ns: 'cart', mt: 'pay', tai })
const reportFailure = (error: unknown) => {
  report('2')
  throw error
}

/** For an item that isn't in the cart. */
const itemForm = ({ order, fragile, address, verify, vas_options }: Checkout['form']) => ({
  ...order,
  ...fragile,
  address: shortAddress(address),
  verify,
  vas_options,
})

const orderedNow = {
  isOrderedNow: true,
  findSubmitted: findUnpaidOrder,
  showOrder: (order_sn: string, isJustPaid: boolean) => void openOrderDetailPage({ order_sn, isJustPaid }),
}

function cart(purchase: PurchaseOf<'cart'>): CheckoutKind {
  const ids = `[${purchase.ids.join()}]`
  return {
    ...orderedNow,
    preview: (payment, { purchase_together }) => api.orderOrderCheck({ ids, ...payment, purchase_together }),
    submit: ({ order, fragile }) => {
      report('1')
      return api.orderOrderPay({ ids, ...order, ...fragile }).catch(reportFailure)
    },
    attachServices: cartAttachValueAddService,
    goods: { scene: 'cart', ids },
  }
}

function buyNow({ pid, buy_count, user_options, skipsNotices }: PurchaseOf<'buyNow'>, pay_src: string): CheckoutKind {
  const goods = { pid, buy_count, ...(user_options && { user_options }) }
  return {
    ...orderedNow,
    preview: (payment, { purchase_together, vas_options }) =>
      api.orderBuyNowPreview({ ...goods, ...payment, purchase_together, vas_options }, pay_src),
    submit: (form) => api.orderBuyNow({ ids: [], ...goods, ...itemForm(form) }, pay_src),
    goods: { scene: 'buy_now', user_options: '', ...goods },
    skipsNotices,
  }
}

function cheaper({ pid, price_jp, apply_goods_ask, user_options }: PurchaseOf<'cheaper'>, pay_src: string): CheckoutKind {
  const goods = { pid, ...(user_options && { user_options }) }
  const offer = { ...goods, price_jp, cheaper_type: api.cheaperTypes.order, apply_goods_ask }
  return {
    ...orderedNow,
    preview: (payment, { purchase_together, vas_options }) =>
      api.orderCheapPreview({ ...offer, ...payment, purchase_together, vas_options }, pay_src),
    submit: (form) =>
      api.orderCheaper({ buy_count: 1, ...offer, ...itemForm(form), pay_id: form.order.pay_id || undefined }, pay_src),
    takesNoSpeedCoupon: true,
    goods: { scene: 'buy_now', buy_count: 1, user_options: '', ...goods },
  }
}

function request(purchase: PurchaseOf<'request'>): CheckoutKind {
  const { ids } = purchase
  const tai = takeFoundByPicture() ? '2' : '1'
  return {
    preview: (payment) => freePurchaseFreePurchasePreview({ ids, ...payment }),
    submit: async ({ order, address, verify, buy_count }) => {
      const application = { cart_ids: ids, buy_count, ...order, address: shortAddress(address), verify }
      await freePurchaseSubmitReview(application).catch(reportFailure)
      void sendStatRecord({ ns: 'anybuy', mt: 'commit', tai })
      return 'inReview'
    },
    // An application removes its wishes from the wish list.
    findSubmitted: async () => {
      const { list: shops } = await freePurchaseGetList()
      return shops.some(({ list }) => list.some(({ id }) => ids.includes(id))) ? undefined : 'inReview'
    },
    isReviewed: true,
    takesNoSpeedCoupon: true,
    attachServices: freePurchaseAttachValueAddService,
    goods: { scene: 'buy_now' },
  }
}

function auction({ info: { pid, bid_uniq_key }, apply_bundle }: PurchaseOf<'auction'>, pay_src: string): CheckoutKind {
  const bid = { pid, bid_uniq_key, apply_bundle }
  return {
    preview: ({ user_coupon_id, ...payment }, { address, vas_options }) => {
      const choices = { ...payment, user_coupon_id: user_coupon_id || undefined, address: wholeAddress(address), vas_options }
      return api.auctionAuctionPreview({ ...bid, ...choices }, pay_src)
    },
    submit: (form) => {
      report('1')
      // The back end expects a coupon with each bid, so the field is sent even if it is empty.
      const { user_coupon_id = '', use_credit_second } = form.order
      const others = {
        address: wholeAddress(form.address),
        user_coupon_id,
        use_credit_second: use_credit_second ? (1 as const) : undefined,
      }
      return api.auctionAuctionBid({ ...bid, ...itemForm(form), ...others }, pay_src).catch(reportFailure)
    },
    showOrder: (_, isPaid) => void (isPaid ? openBidSubmittedPage() : openMyAuctionsPage({ tab: 'bidding' })),
    goods: { scene: 'auction', pid },
    apply_bundle,
    isBid: true,
  }
}
