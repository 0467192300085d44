import { orderGoodsConfirmOrderGoodsByOrderSn } from '~/api/aftersales/photos'
import { photoCodes } from '~/api/checkout/serviceKinds'
import { orderGetDetailV2 } from '~/api/orders/operations'
import type { Order } from '~/api/orders/order'
import { checkStatus, type OrderGoods } from '~/api/orders/orderGoods'
import { expressApplyPrePackageService, expressGetPrePackagePreShipmentReminderList } from '~/api/shipping/choice'
import type { ShippingReminder } from '~/api/shipping/reminders'
import { makeState } from '~/device/makeState'
import { openOrderDetailPage, openSubOrderDetailPage } from '~/features/orders/openers'
import { sendWithLoading, withLoading } from '~/ui/feedback/feedback'
import { withLoadingAndQuestions } from '~/ui/feedback/questions/serverPopup'
import type { ShippingRoute } from '../lines/routes'
import { openLogisticsConfirmPage, showPreShipmentConfirmSheet } from '../openers'
import { confirmPackingFirst, confirmSkippingPhotos, confirmVerification, confirmWaiting, offerInsurance } from './questions'
import type { ShippingChoice } from './ShippingChoice'

export class ShippingSubmission {
  isRunning = false

  constructor(
    private readonly choice: ShippingChoice,
    private readonly leave: () => void,
  ) {
    makeState(this)
  }

  async submit() {
    const isSumSeen = await this.choice.pricing.checkPrices(() => this.choice.route?.zh_shipping_fee_jp)
    const { route, isPackedFirst } = this.choice
    if (!isSumSeen || this.isRunning || !route) return
    this.isRunning = true
    try {
      await (isPackedFirst ? this.packFirst(route) : this.pay(route))
    } finally {
      this.isRunning = false
    }
  }

  private async pay(route: ShippingRoute) {
    const { options, pricing, check, info: currentInfo, isMerging } = this.choice
    // After a merge, the user is only asked about photos once the back end has confirmed that the parcel can leave.
    const isAsked = !isMerging && !currentInfo?.order_goods_pic_confirm
    if (!options || !(await this.confirmDetails(route, isAsked))) return
    const info = await withLoadingAndQuestions((answers) => check(options, answers))
    // The back end refuses if the order was changed meanwhile, such as in another window, so the page reloads it.
    if (!info) return void pricing.refresh()
    // The warehouse may have taken photos since the page was loaded. Users who have been asked about photos already aren't asked
    // twice.
    if (!isAsked && !info.order_goods_pic_confirm && !(await this.confirmPhotos())) return
    if (!(await confirmReminders(info.pre_shipment_reminder_list))) return
    if (await openLogisticsConfirmPage({ options, info })) this.leave()
  }

  /** Returns `false` if the user has changed something instead, such as a missing address. */
  private async confirmDetails(route: ShippingRoute, asksAboutPhotos: boolean) {
    const { choice } = this
    if (!choice.info?.order_address?.mobile) {
      await choice.changeAddress()
      return false
    }
    if (route.need_auth) {
      if (await confirmVerification(route)) await choice.verifyIdentity()
      return false
    }
    if (!(await confirmWaiting(route))) {
      await choice.changeConsignee()
      return false
    }
    if (asksAboutPhotos && !(await this.confirmPhotos())) return false
    return this.confirmInsurance(route)
  }

  /** Offers to insure the parcel. Returns `false` if the user accepts, since the price has changed then. */
  private async confirmInsurance(route: ShippingRoute) {
    const { isInsured, insuranceLock, insure } = this.choice
    if (isInsured || insuranceLock !== '') return true
    const wantsInsurance = await offerInsurance(route)
    if (wantsInsurance) await insure()
    return !wantsInsurance
  }

  private async confirmPhotos() {
    const { order_sn } = this.choice
    const order = await withLoading(() => orderGetDetailV2({ order_sn }))
    if (!order) return false
    if (await confirmSkippingPhotos(wrongItemNames(order))) {
      await withLoading(() => orderGoodsConfirmOrderGoodsByOrderSn({ order_sn }))
      return true
    }
    const part = order.child_order_list.find(({ goods_list }) => goods_list.some(hasUnconfirmedPhotos))
    await (part ? openSubOrderDetailPage({ order_sn: part.order_sn }) : openOrderDetailPage({ order_sn }))
    return false
  }

  private async packFirst(route: ShippingRoute) {
    if (!(await this.confirmInsurance(route)) || !(await confirmPackingFirst())) return
    const { type: express_type, use_score, use_coupon, coupon_info } = route
    const { order_sn, reinforcement: reinforce_type = '', isInsured: use_insure } = this.choice
    const options = { order_sn, express_type, reinforce_type }
    const reminders = await withLoading(() => expressGetPrePackagePreShipmentReminderList(options))
    if (!reminders) return void this.choice.pricing.refresh()
    if (!(await confirmReminders(reminders, '确认申请'))) return
    const params = {
      ...options,
      use_insure,
      use_score,
      use_coupon,
      use_coupon_id: coupon_info?.coupon_info?.id ?? '',
    }
    const outcome = await sendWithLoading(() => expressApplyPrePackageService(params))
    if (outcome === 'refused') return void this.choice.pricing.refresh()
    // After a lost response, the order says whether it is being packed.
    this.leave()
    void openOrderDetailPage({ order_sn })
  }
}

const waitsForAnswer = ({ entry_check_status_list }: OrderGoods) =>
  entry_check_status_list.some(
    ({ service_type, check_status }) => service_type === photoCodes.wrongGoods && check_status === checkStatus.waits,
  )
const hasUnconfirmedPhotos = (line: OrderGoods) => line.pic_info?.confirm === false || waitsForAnswer(line)

const wrongItemNames = ({ child_order_list: children, order_goods_list }: Order) =>
  (children.length ? children.flatMap(({ goods_list }) => goods_list) : order_goods_list)
    .filter(waitsForAnswer)
    .map(({ pname }) => pname)

const confirmReminders = async (reminders: ShippingReminder[], confirmText?: string) =>
  !reminders.length || (await showPreShipmentConfirmSheet({ reminders, confirmText })) === true
