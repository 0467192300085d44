import { observable } from 'mobx'
import { addressRegionText, type ShippingAddress, userGetAddress, usualAddress } from '~/api/account/address'
import { userGetUserHasPayedOrder } from '~/api/account/session'
import { type CheckoutPreview, type OrderForm, orderRecheckCreditSecond } from '~/api/checkout/checkout'
import { serviceOptions } from '~/api/checkout/serviceKinds'
import { newRequestId } from '~/api/client/request'
import { buyModels } from '~/api/lists/codes'
import type { OrderGoodsLine } from '~/api/orders/orderGoods'
import type { PaymentMethodOption } from '~/api/payment/pay'
import type { UserCoupon } from '~/api/rewards/userCoupon'
import { now } from '~/device/clock'
import { makeState } from '~/device/makeState'
import { chooseOtherAddress } from '~/features/address/chooseAddress'
import { openAddressEditorPage } from '~/features/address/openers'
import { showCouponPickerSheet } from '~/features/coupons/openers'
import { showServicesSheet } from '~/features/services/openers'
import { sendUserActionEvent } from '~/stores/statistics'
import { balanceUse } from '~/stores/user/balanceUse'
import { lastPayId, storePaymentMethod } from '~/stores/user/paymentMethod'
import { togetherPurchase } from '~/stores/user/togetherPurchase'
import { userStore } from '~/stores/user/user'
import { showToastMessage, tryWithLoading, withLoading } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'
import { type FormIssue, FormValidation } from '~/ui/input/fields/FormValidation'
import { PricedForm } from '~/ui/state/PricedForm'
import { kindOf } from './kinds'
import { type CheckoutArgs, openTogetherPurchasePage, showFragileGoodsSheet } from './openers'
import { CreditSecondSwitch } from './options/CreditSecondSwitch'
import { customsFiling } from './options/customsFiling'
import { InspectionOffer } from './options/InspectionOffer'
import { OrderNotices } from './options/OrderNotices'
import { OutOfStock } from './options/OutOfStock'
import { Remark } from './options/Remark'
import { choicesFromPreview, isTogether, type PricedChoices } from './Pricing'

export class Checkout {
  /** The same for each attempt to submit, so that the back end makes one order. */
  private readonly requestId = newRequestId()
  readonly kind
  readonly pricing
  address?: ShippingAddress
  /**
   * Whether this is the user's first order, which has a special offer and no declaration. Missing until the back end responds.
   */
  isFirstOrder?: boolean
  /** When a new user's coupon expires, in seconds since 1970. */
  newcomerUntil?: number
  fragileKeys: string[] = []
  private acceptsFragileRisk = false
  buyer = observable({ name: '', number: '' })
  readonly validation = new FormValidation(() => this.issue)
  readonly notices = new OrderNotices()
  readonly creditSecond
  readonly remark = new Remark()
  readonly outOfStock
  readonly inspection

  constructor(readonly args: CheckoutArgs) {
    const { purchase, scene } = args
    this.kind = kindOf(purchase, scene)
    const start = {
      pay_id: this.kind.isOrderedNow ? lastPayId() : '',
      user_coupon_id: '',
      use_coupon: true,
      purchase_together: togetherPurchase.value,
      use_balance_deduct: balanceUse.isOnAtStart,
      vas_options: ('vas_options' in purchase && purchase.vas_options) || undefined,
    }
    this.pricing = new PricedForm<PricedChoices, CheckoutPreview>(
      start,
      async ({ pay_id, user_coupon_id, use_coupon, use_balance_deduct, vas_options }) => {
        if (this.isFirstOrder === undefined && !this.kind.isReviewed) void this.loadIsFirstOrder()
        const address = this.address ? undefined : this.loadAddress()
        // Only the price of a bid depends on the address.
        if (this.kind.isBid) await address
        const preview = this.kind.preview(
          { pay_id, address: '', user_coupon_id, use_coupon, use_balance_deduct },
          { purchase_together: this.isTogether, vas_options, address: this.address },
        )
        // The price appears only together with the address, so that the user sees where the items go before ordering.
        return (await Promise.all([preview, address]))[0]
      },
      (preview, choices) => {
        this.applyPreview(preview)
        return choicesFromPreview(preview, choices)
      },
    )
    this.creditSecond = new CreditSecondSwitch(this.kind)
    this.outOfStock = new OutOfStock(this.kind, this.pricing)
    this.inspection = new InspectionOffer(this.kind, this.pricing)
    makeState(this)
    void this.pricing.refresh()
  }

  dispose() {
    this.pricing.dispose()
  }

  get preview(): CheckoutPreview | undefined {
    return this.pricing.value
  }

  get methods() {
    const methods = this.preview?.pay_type_list ?? []
    return this.kind.isBid ? methods.filter(({ pay_type }) => pay_type !== 'friend') : methods
  }

  get method() {
    return this.methods.find(({ pay_id }) => pay_id === this.pricing.options.pay_id)
  }

  get isTogether() {
    return isTogether(this.pricing)
  }

  /** Whether the item can't be added to the cart. */
  get isSoldAtOnce() {
    const { isBid, goods } = this.kind
    return !isBid && goods.scene !== 'cart' && this.preview?.goods_list[0]?.goods?.buy_model === buyModels.atOnce
  }

  /**
   * Whether the chosen services allow a common purchase with other users. It has no time for photos, nor for packing if the items
   * are ordered now.
   */
  private get allowsTogether() {
    return !this.preview?.goods_list.some(
      ({ goods, pic_type, packaging_type }) =>
        goods?.purchase_together && (pic_type || (this.kind.isOrderedNow && packaging_type)),
    )
  }

  /** Reloads the chosen address, or else finds the usual one. If the user chooses another one meanwhile, that stays. */
  private async loadAddress() {
    const { address } = this
    const { currentUserId } = userStore
    const addresses = await userGetAddress({})
    // If another user has signed in, in another window, these are their addresses.
    if (this.address !== address || userStore.currentUserId !== currentUserId) return
    const savedAddress = addresses.find(({ id }) => id === address?.id)
    this.address = savedAddress ?? usualAddress(addresses)
    // If the chosen address was deleted in another window, the user learns where the items go now.
    if (address && !savedAddress) void showNotice(newAddressText(this.address), { title: '原收货地址已删除' })
  }

  refreshAddress() {
    return this.loadAddress().catch(() => {})
  }

  refresh() {
    void this.refreshAddress()
    void this.pricing.refresh()
  }

  private async loadIsFirstOrder() {
    const response = await userGetUserHasPayedOrder({}).catch(() => undefined)
    if (!response) return
    this.isFirstOrder = !response.has_payed_order
    if (this.isFirstOrder && this.preview) void this.inspection.load(this.preview.goods_list)
  }

  private applyPreview({ goods_list, user_profile, note_config, credit_second_info, use_coupon_tips }: CheckoutPreview) {
    const secondsLeft = user_profile?.new_user_deadline ?? 0
    this.newcomerUntil = secondsLeft > 0 ? now() / 1000 + secondsLeft : undefined
    // The preview doesn't know which items are fragile. With such items, `recheckCreditSecond` finds out the offer.
    if (!this.fragileKeys.length) this.creditSecond.applyOffer(credit_second_info)
    this.notices.allowDefault(this.isSoldAtOnce ? 0 : (user_profile?.is_order_meet ?? 0))
    // Removes a remark that the user wrote before the preview arrived, since this order can't have any.
    if (note_config?.enable === false) this.remark.clear()
    if (this.isFirstOrder && goods_list.length) void this.inspection.load(goods_list)
    if (use_coupon_tips) void showNotice(use_coupon_tips, { title: '' })
    if (this.isTogether && !this.allowsTogether) {
      // The sum increases, so the user learns why.
      showToastMessage('已选择增值服务，集中代购已关闭')
      void this.pricing.choose({ purchase_together: false })
    }
  }

  chooseMethod(method: PaymentMethodOption) {
    storePaymentMethod(method)
    void this.pricing.choose({ pay_id: method.pay_id })
  }

  chooseBalance(use_balance_deduct: boolean) {
    balanceUse.storeLast(use_balance_deduct)
    void this.pricing.choose({ use_balance_deduct })
  }

  chooseCoupon() {
    void showCouponPickerSheet({ readOffer: () => this.preview?.coupon_info, onChoose: this.applyCoupon })
  }

  private applyCoupon(coupon?: UserCoupon) {
    return this.pricing.choose({ use_coupon: Boolean(coupon), user_coupon_id: coupon?.id ?? '' })
  }

  async chooseTogether() {
    if (!this.preview) return
    if (!this.allowsTogether) return void showNotice('已选择增值服务时，不可使用集中代购服务')
    if (this.outOfStock.isWholeOrder) return void showNotice('选择整单退款时不可使用集中代购服务')
    const isOn = await openTogetherPurchasePage({ preview: this.preview })
    if (isOn !== undefined && isOn !== this.isTogether) await this.pricing.choose({ purchase_together: isOn })
  }

  async chooseServices(line: OrderGoodsLine) {
    const { attachServices } = this.kind
    const chosen = await showServicesSheet({
      goods: { ...line.goods, pid: line.pid, site_id: line.goods?.site_id || line.site_id },
      chosen: line,
      bundle: this.kind.apply_bundle,
      scene: { ...this.args.scene, paySource: line.pay_src },
      onTogetherPurchaseLeft: () => void this.pricing.choose({ purchase_together: false }),
      save: attachServices && ((services) => tryWithLoading(() => attachServices(line.id, services))),
    })
    if (!chosen) return
    this.inspection.forget()
    await this.pricing.choose({ vas_options: serviceOptions(chosen) })
  }

  async pickAddress() {
    void sendUserActionEvent({ ns: 'cart', mt: 'address' })
    this.address = await chooseOtherAddress(this.address)
    if (this.kind.isBid) await this.pricing.refresh()
  }

  async addAddress() {
    void sendUserActionEvent({ ns: 'cart', mt: 'address' })
    this.address = (await openAddressEditorPage({ needsIdentity: this.needsIdentity })) ?? this.address
    await this.pricing.refresh()
  }

  get needsIdentity() {
    return this.preview?.need_verify
  }

  async markFragile(isFragile: boolean) {
    const { fragileKeys, acceptsFragileRisk: acceptsRisk } = this
    const goods = this.preview?.goods_list ?? []
    const onAccept = (accepts: boolean) => {
      this.acceptsFragileRisk = accepts
    }
    const answer = isFragile ? await showFragileGoodsSheet({ goods, fragileKeys, acceptsRisk, onAccept }) : []
    // If the user closes the sheet, the marks stay as they were.
    if (answer) this.fragileKeys = answer
    const info = await this.recheckCreditSecond()
    if (!info) return
    if (fragileKeys.length || this.fragileKeys.length) this.creditSecond.replaceOffer(info)
    else this.creditSecond.applyOffer(info)
  }

  /** Checks again whether the robot can buy the order, since it doesn't buy fragile items. */
  private async recheckCreditSecond() {
    if (!this.preview?.credit_second_info?.show_entry) return undefined
    const { goods, isBid } = this.kind
    return withLoading(() =>
      orderRecheckCreditSecond({
        ...goods,
        fragile_risk_confirmed: this.fragileKeys.length > 0,
        ...(!isBid && { purchase_together: this.isTogether }),
      }),
    )
  }

  get issue(): FormIssue<'buyer' | 'outOfStock' | 'notices'> | undefined {
    if (this.needsIdentity && !(this.buyer.name && this.buyer.number)) return ['buyer', '实名认证信息不能为空']
    if (this.outOfStock.isChoiceMissing) return ['outOfStock', '请选择同店铺商品缺货处理方式']
    return this.kind.skipsNotices || this.notices.areRead ? undefined : ['notices', '请确认并勾选下单须知']
  }

  /** Each kind of checkout sends `order`, and the other parts that it names. */
  get form() {
    const { use_coupon, user_coupon_id, vas_options, use_balance_deduct } = this.pricing.options
    const { name: idcard_name, number: idcard_num } = this.buyer
    const order = {
      request_id: this.requestId,
      pay_id: this.method?.pay_id ?? '',
      user_address_id: this.address?.id ?? '',
      user_coupon_id: user_coupon_id || undefined,
      use_coupon,
      out_of_stock_handle: this.outOfStock.key,
      user_note: this.remark.text,
      user_note_tags: this.remark.tags,
      ...this.creditSecond.form,
      is_choose_cc_filing: customsFiling.value,
      purchase_together: this.isTogether,
      use_balance_deduct,
    } satisfies Partial<OrderForm>
    const fragile = {
      fragile_pids: this.fragileKeys,
      fragile_risk_confirmed: this.fragileKeys.length ? 1 : undefined,
    } satisfies Partial<OrderForm>
    const verify = this.needsIdentity ? { idcard_name, idcard_num } : undefined
    return { order, fragile, address: this.address, verify, vas_options, buy_count: this.preview?.detail.goods_count ?? 0 }
  }
}

const newAddressText = (address?: ShippingAddress) =>
  address ? `商品将寄往：${address.consignee}，${addressRegionText(address)}${address.address}` : '请重新选择收货地址。'
