import { checkOrderPaid, type PaymentMethodOption } from '~/api/payment/pay'
import type { UserCoupon } from '~/api/rewards/userCoupon'
import { type ExpressPayInfo, expressExpressPayInfo, expressGetOrderParcelInfo, payPayExpress } from '~/api/shipping/freight'
import { makeState } from '~/device/makeState'
import { showCouponPickerSheet } from '~/features/coupons/openers'
import { openFriendPayPage } from '~/features/payment/openers'
import { payWith } from '~/features/payment/payWith'
import type { Layer } from '~/navigation/layers'
import { balanceUse } from '~/stores/user/balanceUse'
import { storePaymentMethod, usualPaymentMethod } from '~/stores/user/paymentMethod'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { PricedForm } from '~/ui/state/PricedForm'
import type { FreightArgs } from '../openers'

interface PaymentChoices {
  pay_id: string
  usesBalance: boolean
  /** These three are left out if they stay as in the last bill. */
  use_score?: boolean
  use_coupon?: boolean
  use_coupon_id?: string
}

export class FreightPayment {
  readonly pricing: PricedForm<PaymentChoices, ExpressPayInfo>
  isPaying = false

  constructor(
    private readonly args: FreightArgs,
    private readonly layer?: Pick<Layer, 'phase'>,
  ) {
    this.pricing = new PricedForm<PaymentChoices, ExpressPayInfo>(
      { pay_id: '', usesBalance: balanceUse.isOnAtStart },
      ({ usesBalance, ...means }, answers) => {
        const use_balance_deduct = usesBalance && this.methodOf(means.pay_id)?.pay_type !== 'friend'
        return expressExpressPayInfo({ ...args.options, ...means, use_balance_deduct }, answers)
      },
      ({ pay_type_list }, { pay_id }) => ({
        pay_id: pay_type_list.find(({ selected }) => selected)?.pay_id ?? pay_id,
        use_score: undefined,
        use_coupon: undefined,
        use_coupon_id: undefined,
      }),
    )
    makeState(this)
    this.pricing.applyPrices(args.info)
    const usual = usualPaymentMethod(args.info.pay_type_list)
    if (usual) void this.pricing.chooseWithoutReload({ pay_id: usual.pay_id })
  }

  dispose() {
    this.pricing.dispose()
  }

  get bill() {
    return this.pricing.value?.express_info
  }

  private methodOf = (id: string) => this.pricing.value?.pay_type_list.find(({ pay_id }) => pay_id === id)

  get method() {
    return this.methodOf(this.pricing.options.pay_id)
  }

  get isForFriend() {
    return this.method?.pay_type === 'friend'
  }

  get canPay() {
    return this.pricing.isCurrent && Boolean(this.bill && this.method)
  }

  chooseMethod(method: PaymentMethodOption) {
    storePaymentMethod(method)
    return this.pricing.choose({ pay_id: method.pay_id })
  }

  chooseBalance(usesBalance: boolean) {
    balanceUse.storeLast(usesBalance)
    return this.pricing.choose({ usesBalance })
  }

  /** The coupon that the user has chosen, even if its bill is still loading. */
  private get coupon() {
    const { use_coupon, use_coupon_id } = this.pricing.options
    const { coupon_info, available_coupon_list = [] } = this.bill?.coupon_info ?? {}
    return use_coupon === undefined
      ? coupon_info
      : [coupon_info, ...available_coupon_list].find((one) => one?.id === use_coupon_id)
  }

  get usesPoints() {
    return this.pricing.options.use_score ?? this.bill?.use_score ?? false
  }

  /** Some coupons don't allow points, so such a coupon is dropped. */
  choosePoints(use_score: boolean) {
    const isCouponLeft = use_score && !this.coupon?.enable_use_score
    return this.pricing.choose({
      use_score,
      use_coupon: !isCouponLeft && (this.pricing.options.use_coupon ?? this.bill?.use_coupon),
      use_coupon_id: isCouponLeft ? undefined : this.coupon?.id,
    })
  }

  private applyCoupon(coupon?: UserCoupon) {
    return this.pricing.choose({
      use_coupon: Boolean(coupon),
      use_coupon_id: coupon?.id,
      use_score: this.usesPoints && (!coupon || coupon.enable_use_score),
    })
  }

  async chooseCoupon() {
    await showCouponPickerSheet({ readOffer: () => this.bill?.coupon_info, onChoose: this.applyCoupon })
  }

  async pay() {
    const isSumSeen = await this.pricing.checkPrices(() => this.bill?.zh_shipping_fee_jp)
    if (!isSumSeen || this.isPaying || !this.canPay || this.layer?.phase === 'leaving') return false
    this.isPaying = true
    try {
      const isPaid = this.isForFriend ? await this.askFriend() : await this.payByMyself()
      // The sum may have changed, or the user has paid in another window, so the bill reloads.
      if (!isPaid) void this.pricing.refresh()
      return isPaid
    } finally {
      this.isPaying = false
    }
  }

  /** Called when the connection is back. After a lost response, finds out whether the order is paid. */
  async refresh() {
    if (this.isPaying) return false
    const isPaid = await checkOrderPaid(this.args.options.order_sn, 'express').catch(() => false)
    if (isPaid) showToastMessage('支付成功！')
    else void this.pricing.refresh()
    return isPaid
  }

  private get chosen() {
    const { use_climbing, ...options } = this.args.options
    const means = {
      pay_id: this.method?.pay_id ?? '',
      use_score: this.bill?.use_score,
      use_coupon: this.bill?.use_coupon,
      use_coupon_id: this.coupon?.id,
    }
    return { use_climbing, params: { ...options, ...means } }
  }

  private async payByMyself() {
    const { params, use_climbing } = this.chosen
    const { usesBalance: use_balance_deduct } = this.pricing.options
    const isCovered = use_balance_deduct && Number(this.bill?.zh_shipping_fee_jp) === 0
    const content = '您当前选择使用余额支付全部费用，请确认是否继续？'
    if (isCovered && !(await showConfirmDialog({ content, confirmText: '继续', backCloses: false }))) return false
    return payWith(this.method, {
      kind: 'express',
      order_sn: params.order_sn,
      begin: (pay_id) => payPayExpress({ ...params, use_climbing, use_balance_deduct, pay_id }),
    })
  }

  private async askFriend() {
    const order = await withLoading(() => expressGetOrderParcelInfo(this.chosen.params))
    if (!order) return false
    await openFriendPayPage({ order, source: 'express', pays: 'express' })
    return checkOrderPaid(order.order_sn, 'express').catch(() => false)
  }
}
