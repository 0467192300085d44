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
import { takeFoundByPicture } from '~/features/search/foundByPicture'
import { sendStatRecord, type UserActionScene, userActionSceneName } from '~/stores/statistics'
import type { Purchase } from './openers'
import type { PricedChoices } from './Pricing'

type Recheck = Parameters<typeof api.orderRecheckCreditSecond>[0]

export interface CheckoutKind {
  preview: (choices: PricedChoices, address?: ShippingAddress) => Promise<api.CheckoutPreview>
  submit: (form: api.OrderForm, goodsCount: number) => Promise<api.SubmittedOrder | undefined>
  /** For applications: finds out whether one arrived, after a lost response. */
  checkSubmitted?: () => Promise<boolean>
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
  /** Whether the user buys on the site by themselves. They can't leave a remark then, and needn't agree to anything. */
  isSelf?: boolean
  addressText: (address?: ShippingAddress) => string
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

type Of<Kind extends Purchase['kind']> = Purchase & { kind: Kind }

const shortAddress = (to?: ShippingAddress) =>
  JSON.stringify(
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
      : {},
  )
const wholeAddress = (to?: ShippingAddress) =>
  JSON.stringify(to ? shippingAddress(to) : {}, (_, value) => (value === undefined || value === '' ? null : value))

function cart(purchase: Of<'cart'>): CheckoutKind {
  const ids = `[${purchase.ids.join()}]`
  return {
    preview: ({ vas_options: _, ...choices }) => api.orderOrderCheck({ ids, address: '', ...choices }),
    submit: ({ address: _, verify: __, vas_options: ___, ...form }) => api.orderOrderPay({ ids, ...form }),
    isOrderedNow: true,
    attachServices: cartAttachValueAddService,
    goods: { scene: 'cart', ids },
    addressText: shortAddress,
  }
}

function buyNow({ pid, buy_count, user_options, isSelf }: Of<'buyNow'>, pay_src: string): CheckoutKind {
  const goods = { pid, buy_count, ...(user_options && { user_options }) }
  return {
    preview: (choices) => api.orderBuyNowPreview({ ...goods, address: '', ...choices }, pay_src),
    submit: (form) => api.orderBuyNow({ ids: '[]', ...goods, ...form }, pay_src),
    isOrderedNow: true,
    goods: { scene: 'buy_now', user_options: '', ...goods },
    isSelf,
    addressText: shortAddress,
  }
}

function cheaper({ pid, price_jp, apply_goods_ask, user_options }: Of<'cheaper'>, pay_src: string): CheckoutKind {
  const goods = { pid, ...(user_options && { user_options }) }
  const price = { price_jp, cheaper_type: api.cheaperTypes.order, apply_goods_ask }
  return {
    preview: (choices) => api.orderCheapPreview({ ...goods, ...price, address: '', ...choices }, pay_src),
    submit: ({ use_credit_second: _, pay_id, ...form }) =>
      api.orderCheaper({ ...goods, ...price, buy_count: 1, pay_id: pay_id || undefined, ...form }, pay_src),
    isOrderedNow: true,
    takesNoSpeedCoupon: true,
    goods: { scene: 'buy_now', buy_count: 1, user_options: '', ...goods },
    addressText: shortAddress,
  }
}

function request(purchase: Of<'request'>): CheckoutKind {
  const ids = JSON.stringify(purchase.ids)
  const tai = takeFoundByPicture() ? '2' : '1'
  return {
    preview: ({ vas_options: _, purchase_together: __, ...choices }) =>
      freePurchaseFreePurchasePreview({ ids, address: '', ...choices }),
    submit: async ({ vas_options: _, fragile_pids: __, use_credit_second: ___, ...form }, buy_count) => {
      await freePurchaseSubmitReview({ cart_ids: ids, buy_count, ...form })
      void sendStatRecord({ ns: 'anybuy', mt: 'commit', tai })
      return undefined
    },
    // An application removes its wishes from the wish list.
    checkSubmitted: async () => {
      const { list: shops } = await freePurchaseGetList()
      return !shops.some(({ list }) => list.some(({ id }) => purchase.ids.includes(id)))
    },
    isReviewed: true,
    takesNoSpeedCoupon: true,
    attachServices: freePurchaseAttachValueAddService,
    goods: { scene: 'buy_now' },
    addressText: shortAddress,
  }
}

function auction({ info: { pid, bid_uniq_key }, apply_bundle }: Of<'auction'>, pay_src: string): CheckoutKind {
  const bid = { pid, bid_uniq_key, apply_bundle }
  return {
    preview: ({ purchase_together: _, user_coupon_id, ...choices }, address) =>
      api.auctionAuctionPreview(
        { ...bid, address: wholeAddress(address), user_coupon_id: user_coupon_id || undefined, ...choices },
        pay_src,
      ),
    // The back end expects a coupon with each bid, so the field is sent even if it is empty.
    submit: ({ use_credit_second, user_coupon_id = '', ...form }) =>
      api.auctionAuctionBid({ ...bid, ...form, user_coupon_id, use_credit_second: use_credit_second ? 1 : undefined }, pay_src),
    goods: { scene: 'auction', pid },
    apply_bundle,
    isBid: true,
    addressText: wholeAddress,
  }
}
