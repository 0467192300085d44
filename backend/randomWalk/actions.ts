import { userSetDisable } from '~/api/account/account'
import { coinExchange, coinRaffleDraw } from '~/api/activities/coinMarket'
import { monopolyDice, monopolySignDay } from '~/api/activities/diceBoard'
import { orderGoodsAddReply, orderGoodsFeedback } from '~/api/aftersales/photos'
import { valueAddServiceApplyOutgoingImage } from '~/api/aftersales/services'
import { packageKinds, splitSavePackage } from '~/api/aftersales/split'
import { auctionGetAuctionBidInfo, bidTimes } from '~/api/checkout/auctionBid'
import { cartUserAddCart } from '~/api/checkout/cart'
import * as checkout from '~/api/checkout/checkout'
import { insuranceCodes, packagingCodes } from '~/api/checkout/serviceKinds'
import { freePurchaseFreePurchasePreview, freePurchaseSubmitReview } from '~/api/freebuy/application'
import { freePurchaseSubmitApply } from '~/api/freebuy/freePurchase'
import { goodsAskSendMsg } from '~/api/goods/ask'
import { bidTypes } from '~/api/lists/codes'
import { auctionBundleApply, auctionCancelAuctionBid, auctionUserCancelBundle } from '~/api/orders/auctions'
import * as orders from '~/api/orders/operations'
import { discardTypes, serviceTypes } from '~/api/orders/orderGoods'
import { userBalanceApplyRefund, userBalanceRecharge } from '~/api/payment/balance'
import { orderCreateFriendPayment } from '~/api/payment/friendPayment'
import { type PayParams, payPayOrder } from '~/api/payment/pay'
import { payPayValueAddServicePic, unifiedPayPay, valueAddServicePayValueAddService } from '~/api/payment/paymentSheet'
import { couponCouponExchangePoint, userSendCoupon } from '~/api/rewards/coupons'
import { userVipApplyPriorityPurchase, userVipReceiveMonthCoupon } from '~/api/rewards/membership'
import { signActivitySign } from '~/api/rewards/signActivity'
import { expressApplyPrePackageService, expressGetOrderInfoByOrderSn } from '~/api/shipping/choice'
import { expressUserApplyFilingInfo } from '~/api/shipping/filing'
import { expressExpressCheck, expressExpressPayInfo, payPayExpress } from '~/api/shipping/freight'
import { expressUploadCustomsInspectionInfo } from '~/api/shipping/inspection'
import { expressGetParcelTaxFeeJp } from '~/api/shipping/tariffs'
import { expressApplyTaxCertificate } from '~/api/shipping/tax'
import { exchangeGoods, rafflePlans } from '../catalogue/activities/coinPrizes.ts'
import { quantityStepOf } from '../catalogue/amounts.ts'
import { isAuction } from '../catalogue/auctions.ts'
import { findShopByUrl, type RequestShop, shopOffers } from '../catalogue/freebuy/shopGoods.ts'
import { goods } from '../catalogue/goods.ts'
import { sum } from '../catalogue/lists.ts'
import { monthlyCoupons } from '../catalogue/membership/monthlyCoupons.ts'
import { billTitles, groupBySeller } from '../catalogue/prices/bill.ts'
import { coupons } from '../catalogue/prices/coupons.ts'
import { domesticShipping } from '../catalogue/prices/fees.ts'
import type { Random } from '../catalogue/random.ts'
import { minute } from '../catalogue/time.ts'
import type { Shopper } from '../market.ts'
import { friendAccept } from '../otherApps/friend.ts'
import { payerGetBill, payerPay } from '../otherApps/payer.ts'
import { addressesOf } from '../people/account/addresses.ts'
import { cartOf } from '../people/cart.ts'
import { freePurchasesOf } from '../people/freebuy/index.ts'
import { ordersOf } from '../people/orders/index.ts'
import { isMerged, type Order } from '../people/orders/order.ts'
import { couponsOf } from '../people/rewards/coupons.ts'

const onSale = goods.filter(({ stock, auction }) => !auction && stock > 0)
const cheap = onSale.filter(({ price }) => price < 15_000)
/** Pairs of a cheap and an expensive item of one seller that together cost too much for one parcel. */
const pairs = onSale
  .filter(({ price }) => price > 25_000 && price < 60_000)
  .flatMap((expensive) => {
    const beside = onSale.find((one) => one.seller === expensive.seller && one.price < 9000 && domesticShipping(one))
    return beside ? [[beside, expensive]] : []
  })
  .slice(0, 12)
/** Two auctions of each seller that end within the hour. A user who wins both can have them sent together. */
const auctions = groupBySeller(
  goods
    .filter(isAuction)
    .filter(({ stock, auction }) => stock > 0 && auction.firstEnd < Date.now() + 60 * minute)
    .map((item) => ({ goods: item })),
).map(([, items]) => items.slice(0, 2).map((item) => item.goods))
const running = rafflePlans.filter(({ from, to }) => from <= 0 && to > 0)
const wished = shopOffers(findShopByUrl('https://washi-kyoto.test') as RequestShop)

export class Walker {
  constructor(
    readonly user: Shopper,
    readonly random: Random,
    /** The numbers of bills that are still unpaid. Any user may pay them later. */
    readonly bills: string[],
    /** The key of an uploaded picture. */
    readonly picture: string,
  ) {}

  /** Checks of what the app promised the user. Each returns a fault, if any. */
  readonly promises: (() => string | boolean)[] = []

  get orders() {
    return ordersOf(this.user).all
  }

  /** Picks the user's next action, usually on an order. Sometimes the order isn't ready for it, to test refusals. */
  next(): [name: string, act: () => Promise<unknown>] {
    const { random } = this
    const isReady = ({ stage }: Order, { stages }: OrderAction) => stages.includes(stage) || random.percent(1)
    const possible = this.orders
      .filter(({ mergedInto }) => !mergedInto)
      .flatMap((order) =>
        Object.entries(orderActions).flatMap(([name, action]) =>
          isReady(order, action) ? { name, act: action.act, order } : [],
        ),
      )
    if (!possible.length || random.percent(35)) {
      const [name, act] = random.oneOf(Object.entries(actions))
      return [name, () => act(this)]
    }
    const { name, act, order } = random.oneOf(random.percent(50) ? possible.slice(0, 20) : possible)
    return [name, () => act(this, { ...order, order_sn: order.sn })]
  }

  /** Pays at once or later. The payment app must ask for the amount that the user has read. */
  async payOrPostpone(begun: Partial<PayParams> | undefined, shownAmount?: string) {
    const { out_trade_id = '', pay_success } = begun ?? {}
    if (pay_success) return
    const { amount } = await payerGetBill({ out_trade_id })
    if (shownAmount !== undefined && amount !== shownAmount)
      throw new Error(`the user has read ${shownAmount}元, but pays ${amount}元`)
    if (this.random.percent(70)) await payerPay({ out_trade_id })
    else this.bills.push(out_trade_id)
  }

  async payFor({ detail }: checkout.CheckoutPreview, order?: checkout.SubmittedOrder) {
    if (order && this.random.percent(80))
      await this.payOrPostpone(await payPayOrder({ ...order, pay_id: '1' }), detail.pay_amount)
  }

  services() {
    const { random } = this
    return {
      insurance_type: random.oneOf([0, 0, insuranceCodes.good, insuranceCodes.finest]),
      packaging_type: random.oneOf([0, 0, 0, packagingCodes.stronger, packagingCodes.keepsBox]),
      pic_type: random.integer(0, 2),
      authenticate_type: Number(random.percent(20)),
    }
  }

  choices() {
    const { random } = this
    return {
      pay_id: '1',
      use_coupon: random.percent(50),
      use_balance_deduct: random.percent(50),
      purchase_together: random.percent(10),
      user_address_id: addressesOf(this.user).list[0]?.id,
      out_of_stock_handle: random.oneOf(['1', '2']),
      user_note: random.digits(9),
      user_note_tags: [],
      fragile_pids: [],
      is_choose_cc_filing: random.percent(80),
      vas_options: this.services(),
      ids: [],
      address: {},
    }
  }
}

type Amounts = (string | number | undefined)[]
const yenIn = (text: Amounts[number] = 0) => Number(String(text).replace(/\D/g, ''))

function expectSum(what: string, listed: Amounts, named: Amounts) {
  const [one, other] = [listed, named].map((amounts) => sum(amounts.map(yenIn)))
  if (one !== other) throw new Error(`${what} doesn't add up: ${listed} is ${one}, ${named} is ${other}`)
}

const payScene = async (me: Walker, scene: string, fields: object) => {
  const params = { ...fields, pay_id: '1', use_balance_deduct: me.random.percent(50) }
  await me.payOrPostpone(await unifiedPayPay({ scene, params }))
}

export const actions: Record<string, (me: Walker) => Promise<unknown>> = {
  async buy(me) {
    const item = me.random.oneOf(cheap)
    const purchase = { ...me.choices(), pid: item.pid, buy_count: quantityStepOf(item) * me.random.integer(1, 2) }
    await me.payFor(await checkout.orderBuyNowPreview(purchase), await checkout.orderBuyNow(purchase))
  },
  async offer(me) {
    const { pid, price } = me.random.oneOf(cheap)
    const offered = { cheaper_type: checkout.cheaperTypes.order, price_jp: String(Math.round(price * 0.82)) }
    const purchase = { ...me.choices(), ...offered, apply_goods_ask: me.random.percent(50), pid, buy_count: 1 }
    await me.payFor(await checkout.orderCheapPreview(purchase), await checkout.orderCheaper(purchase))
  },
  async buySeveral(me) {
    for (const { pid, siteId } of me.random.oneOf(pairs))
      await cartUserAddCart({ pid, origin_pid: pid, site_id: siteId, count: me.random.integer(1, 3) })
    const purchase = { ...me.choices(), ids: JSON.stringify(cartOf(me.user).entries.map(({ id }) => id)) }
    await me.payFor(await checkout.orderOrderCheck(purchase), await checkout.orderOrderPay(purchase))
  },
  async bid(me) {
    const { random } = me
    const share = random.oneOf([0.8, 1.2, 1.3])
    for (const { pid, auction } of random.oneOf(auctions)) {
      const bid = {
        pid,
        bid_type: random.percent(15) ? bidTypes.buyNow : bidTypes.bid,
        bid_count: 1,
        bid_time_type: random.percent(30) ? bidTimes.late : bidTimes.now,
        jp_shipping_guard: random.percent(20) ? (1 as const) : (0 as const),
        bid_price_jp: String(Math.round(auction.finalPrice * share)),
      }
      const { bid_uniq_key } = await auctionGetAuctionBidInfo(bid, '', false)
      const form = { ...me.choices(), pid, bid_uniq_key, apply_bundle: false }
      await me.payFor(await checkout.auctionAuctionPreview(form), await checkout.auctionAuctionBid(form))
    }
  },
  async arrive({ random, bills }) {
    const [out_trade_id] = bills.splice(random.integer(0, bills.length), 1)
    if (out_trade_id) await payerPay({ out_trade_id })
  },
  async wish({ random }) {
    const { link, name, price } = random.oneOf(wished)
    const goods_price_jp = String(Math.round(price * random.oneOf([0.5, 0.9, 1])))
    const texts = { pname: name, spu_str: random.digits(1), pimg: '' }
    await freePurchaseSubmitApply({ ...texts, origin_purl: link, goods_price_jp, buy_count: random.integer(1, 2) })
  },
  async apply(me) {
    const purchases = freePurchasesOf(me.user)
    const wishes = purchases.wishes.all.slice(0, me.random.integer(1, 3))
    const ids = wishes.map(({ id }) => id)
    const form = { ...me.choices(), ids, cart_ids: ids, buy_count: 1 }
    const { charge_details } = await freePurchaseFreePurchasePreview(form)
    const chargeOf = (title: string) => yenIn(charge_details.find((row) => row.title === title)?.text?.value)
    const [goods, fee] = [chargeOf(billTitles.goods), chargeOf(billTitles.fee) + chargeOf(billTitles.services)]
    await freePurchaseSubmitReview(form)
    const [application] = purchases.inReview
    me.promises.push(() => {
      const { bill, stage } = application?.order ?? {}
      const isAsAsked = stage === 'unpaid' && bill?.goods === goods
      return isAsAsked && bill.fee + bill.services !== fee && `${application?.sn} was approved at other fees than ${fee} yen`
    })
  },
  charge: async (me) =>
    me.payOrPostpone(await userBalanceRecharge({ charge_amount: me.random.integer(1, 50) * 100, pay_id: '1' })),
  takeOut: () => userBalanceApplyRefund({}),
  writeToSeller: ({ random }) => goodsAskSendMsg(random.oneOf(cheap).pid, 'stock', {}),
  takeCoupon: ({ random }) => userSendCoupon({ coupon_id: random.oneOf(coupons).id }),
  takeMonthlyCoupon: ({ random }) => userVipReceiveMonthCoupon({ coupon_id: [random.oneOf(monthlyCoupons(1)).coupon.id] }),
  exchangeCoupon: async ({ random, user }) => {
    const points = couponsOf(user).filter(({ coupon }) => coupon.goesFor === 'points')
    await couponCouponExchangePoint({ user_coupon_id: random.oneOf(points).id })
  },
  checkIn: () => signActivitySign({ activity_id: '' }),
  async play() {
    await monopolySignDay({})
    await monopolyDice({})
  },
  invite: ({ user }) => friendAccept({ target: `/pages/index/index?inviter_id=${user.uid}` }),
  draw: ({ random }) => coinRaffleDraw({ activity_id: random.oneOf(running).id }),
  exchangeCoins: ({ random }) => coinExchange({ prize_id: random.oneOf(exchangeGoods).id }),
  withdraw: ({ random, orders }) =>
    auctionCancelAuctionBid({ order_sn: random.oneOf(orders.filter(({ stage }) => stage === 'bidding'))?.sn ?? '' }),
  undoMerge: ({ random, orders: all }) =>
    orders.orderUndoCombineOrder({ order_sn: random.oneOf(all.filter(isMerged))?.sn ?? '' }),
  closeAccount: () => userSetDisable({}),
}

type Stages = Order['stage'][]
interface OrderAction {
  /** The stages at which the app offers this action. At others, the back end refuses it. */
  stages: Stages
  act: (me: Walker, order: Order & { order_sn: string }) => Promise<unknown>
}
const at = (stages: Stages, act: OrderAction['act']): OrderAction => ({ stages, act })
const ask = (operation: (params: { order_sn: string }) => Promise<unknown>, ...stages: Stages) =>
  at(stages, (_, { order_sn }) => operation({ order_sn }))

export const orderActions: Record<string, OrderAction> = {
  look: at(['unpaid', 'paid', 'bought', 'stored', 'packing', 'shipped', 'delivered', 'received'], async (_, { order_sn }) => {
    const order = await orders.orderGetDetailV2({ order_sn })
    const charges = [order.pre_tax_price_jp, order.service_fee_jp, order.jp_shipping_fee_jp, order.trafficker_fee_jp]
    const services = [order.goods_ask_jp, order.authenticate_jp, ...order.value_add_service_list.map((one) => one.service_fee)]
    expectSum(`the page of ${order_sn}`, [...charges, ...services], [order.order_price_jp, order.coupon_service_fee_jp])
    const { parcel_info: parcel } = order
    if (!parcel) return
    const duty = parcel.parcel_tax_fee_jp
    const packing = [
      parcel.reinforce_service_fee_jp,
      parcel.buffer_material_service_fee_jp,
      parcel.outgoing_image_service?.price_jp,
    ]
    const freight = [parcel.discount_shipping_fee_jp, parcel.insure_fee_jp, parcel.climbing_fee_jp, parcel.large_declare_fee_jp]
    const owed = [parcel.express_diff_price_jp, parcel.additional_fee_jp, order.combine_service_fee_jp]
    const means = [parcel.shipping_fee_jp, parcel.coupon_deduct_jp, parcel.score_deduct_jp, parcel.balance_deduct_jp]
    expectSum(`the parcel of ${order_sn}`, [...freight, ...packing, ...owed, duty], means)
    if (!duty) return
    const tariffs = await expressGetParcelTaxFeeJp({ order_sns: [order_sn] })
    const rows = tariffs.flatMap((item) => item.child_goods_list.flatMap(({ charge_details }) => charge_details))
    expectSum(
      `the duty on ${order_sn}`,
      rows.map(({ title, text }) => (title === '关税' ? text?.value : 0)),
      [duty],
    )
  }),
  pay: at(['unpaid'], async (me, { order_sn }) => me.payOrPostpone(await payPayOrder({ order_sn, pay_id: '1' }))),
  askFriend: at(['unpaid', 'stored'], async ({ bills }, { id, stage }) => {
    const pay_type = stage === 'stored' ? 'express' : 'order'
    const { jump_miniprogram_url } = await orderCreateFriendPayment({ order_id: id, pay_type, friend_payment_message: '' })
    bills.push(new URLSearchParams(jump_miniprogram_url.split('?')[1]).get('trade') ?? '')
  }),
  cancel: ask(orders.orderCancelOrder, 'unpaid', 'paid'),
  refund: ask(orders.orderUserRefundOrder, 'paid', 'bought'),
  hurry: ask(orders.orderUseCreditSecondForAutoPurchase, 'paid'),
  putFirst: ask(userVipApplyPriorityPurchase, 'paid'),
  bundle: at(['won'], async ({ orders }, { order_sn, items }) => {
    const beside = orders.filter(({ stage, ...one }) => stage === 'won' && one.items[0]?.goods.seller === items[0]?.goods.seller)
    await auctionBundleApply({ current_order_sn: order_sn, order_sns: beside.map(({ sn }) => sn).join() })
  }),
  sendAlone: ask(auctionUserCancelBundle, 'won'),
  merge: at(['stored'], async (me, { order_sn, address }) => {
    const another = me.random.oneOf(
      me.orders.filter(({ sn, stage, mergedInto }) => stage === 'stored' && !mergedInto && sn !== order_sn),
    )
    const merge = { order_sns: [order_sn, another?.sn ?? ''], user_address_id: address?.id ?? '' }
    await orders.orderCombineOrder(merge, { same_address: 1 })
  }),
  addServices: at(['bought', 'won', 'stored'], async (me, { order_sn, items }) => {
    const params = { order_sn, order_goods_id: me.random.oneOf(items).id, vas_options: me.services(), pay_id: '1' }
    await me.payOrPostpone(await payPayValueAddServicePic({ ...params, ...(me.random.percent(50) && { use_balance_deduct: 1 }) }))
  }),
  weighAgain: at(['stored'], async (me, { order_sn }) => {
    const service_type = String(serviceTypes.weighing)
    await me.payOrPostpone(await valueAddServicePayValueAddService({ order_sn, pay_id: '1', service_type }))
  }),
  split: at(['stored'], async (me, { order_sn }) => {
    await splitSavePackage({ order_sn, average_count: 2 })
    await payScene(me, 'split_order', { order_sn })
  }),
  cutOff: at(['stored'], async (me, { order_sn, items }) => {
    const { id, price } = me.random.oneOf(items)
    const part = { package_kind: packageKinds.part, package_desc: '配件', mark_images: [me.picture] }
    await splitSavePackage({ order_sn, ...part, from_order_goods_id: id, goods_amount_jp: me.random.integer(1, price) })
    await payScene(me, 'split_order', { order_sn })
  }),
  discard: at(['stored'], async (me, { order_sn, items }) => {
    const description_list = [{ desc: '盒子', count: 1 }]
    const type = me.random.oneOf(Object.values(discardTypes))
    const discard_data = [{ type, order_goods_id: me.random.oneOf(items).id, description_list }]
    await payScene(me, 'discard', { order_sn, discard_data, need_photo: me.random.percent(20) })
  }),
  wantPhotos: ask(valueAddServiceApplyOutgoingImage, 'stored'),
  complain: at(['stored', 'delivered'], async ({ random }, { order_sn, items }) => {
    const { id, complaint } = random.oneOf(items)
    const texts = { comment: random.digits(9), imgs: [], selected_pic_ids: [] }
    if (complaint) await orderGoodsAddReply({ order_sn, abnormal_id: complaint.id, content: random.digits(9) })
    else await orderGoodsFeedback({ order_sn, order_goods_id: id, ...texts })
  }),
  file: at(['stored'], async (_, { order_sn, items }) => {
    const filing_list = items.map(({ goods: { pid, nameZh } }) => ({ pid, advice_name: nameZh }))
    await expressUserApplyFilingInfo({ order_sn, filing_list, express_type: '' })
  }),
  packFirst: at(['stored'], async ({ random }, { order_sn }) => {
    const options = { express_type: 'JP_EMS', reinforce_type: '', use_insure: random.percent(50) }
    await expressApplyPrePackageService({ order_sn, ...options, use_score: false, use_coupon: false, use_coupon_id: '' })
  }),
  send: at(['stored'], async (me, { order_sn }) => {
    const { random } = me
    const options = { order_sn, use_insure: random.percent(50), use_climbing: random.percent(20) }
    const lines = (await expressGetOrderInfoByOrderSn(options)).express_list
    const ways = lines.flatMap((line) => (line.children.length ? line.children : line)).filter((way) => way.can_select)
    if (!ways.length) return
    const params = { ...options, type: random.oneOf(ways).type, pay_id: '1', use_balance_deduct: random.percent(50) }
    let { express_info } = await expressExpressCheck({ ...params, isDeclared: true }, { force_request: 1 })
    if (random.percent(50)) {
      const coupon = random.oneOf(express_info.coupon_info?.available_coupon_list ?? [])
      const means = { use_score: random.percent(50), use_coupon: Boolean(coupon), use_coupon_id: coupon?.id }
      express_info = (await expressExpressPayInfo({ ...params, ...means })).express_info
    }
    await me.payOrPostpone(await payPayExpress(params), express_info.zh_shipping_fee)
  }),
  handInPapers: at(['customs'], async ({ picture }, { order_sn }) => {
    const images = { user_sign_img: picture, pay_imgs: [], note_for_self_img: picture }
    const idcard_imgs = [picture, picture]
    await expressUploadCustomsInspectionInfo({ order_sn, ...images, idcard_imgs, use: '自用', declaration_info: {} })
  }),
  askForCertificate: ask(expressApplyTaxCertificate, 'delivered'),
  receive: ask(orders.orderConfirmReceive, 'shipped', 'customs', 'delivered'),
}
