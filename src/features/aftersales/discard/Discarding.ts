import { observable } from 'mobx'
import {
  type DiscardApplication,
  type DiscardableOrder,
  type DiscardPrice,
  discardFields,
  discardPhotoPrice,
  orderGoodsGetDiscardOrderGoodsList,
  orderGoodsGetDiscardPrice,
} from '~/api/aftersales/discard'
import type { OrderGoods } from '~/api/orders/orderGoods'
import { orderHolds } from '~/api/orders/status'
import { makeState } from '~/device/makeState'
import { showPaymentMethodSheet } from '~/features/payment/openers'
import { oneAtATime } from '~/navigation/oneAtATime'
import { LatestRequest } from '~/stores/LatestRequest'
import { clearDraft, draftOf } from '~/stores/user/drafts'
import { showConfirmDialog } from '~/ui/feedback/confirm'
import { messageOf } from '~/ui/feedback/feedback'
import { Query } from '~/ui/state/Query'
import { parseAmount } from '~/ui/text/price/amounts'
import { nullIfRequested } from '../alreadyRequested'
import { DiscardForm } from './DiscardForm'
import { showDiscardSheet } from './openers'

class Draft {
  /** By the item's id, in the order in which the user has chosen them. */
  readonly applications = observable.map<string, DiscardApplication>({}, { deep: false })
  /** The form of each item, by its id. It stays half filled in, even if the user hasn't confirmed it. */
  readonly forms = new Map<string, DiscardForm>()
  wantsPhoto = false

  constructor() {
    makeState(this)
  }

  askForPhoto(wantsPhoto: boolean) {
    this.wantsPhoto = wantsPhoto
  }

  formFor(order_goods_id: string) {
    const form = this.forms.get(order_goods_id) ?? new DiscardForm()
    this.forms.set(order_goods_id, form)
    return form
  }
}

export class Discarding {
  /** The goods to choose from, or `null` while the warehouse is already discarding some. */
  readonly orders: Query<DiscardableOrder[] | null>
  readonly draft: Draft
  /** The price without photos. `undefined` while it is loading. */
  price?: DiscardPrice
  failure = ''
  readonly request = new LatestRequest('order')

  constructor(
    private readonly order_sn: string,
    private readonly close: (isPaid: boolean) => void,
  ) {
    this.draft = draftOf(this.name, () => new Draft())
    makeState(this)
    const read = async () => (await orderGoodsGetDiscardOrderGoodsList({ order_sn })).order_list
    this.orders = new Query(() => nullIfRequested(order_sn, orderHolds.discarding, read), 'order')
    void this.askPrice()
  }

  private get name() {
    return `discard from ${this.order_sn}`
  }

  /** Goods that have left the order meanwhile are left out. */
  get chosen() {
    const lines = this.orders.value?.flatMap(({ order_goods_list }) => order_goods_list)
    return [...this.draft.applications.values()].filter(
      ({ order_goods_id }) => !lines || lines.some((line) => line.order_goods_id === order_goods_id),
    )
  }

  get photoFee() {
    const orders = new Set(this.chosen.map(({ order_sn }) => order_sn))
    return this.draft.wantsPhoto ? orders.size * discardPhotoPrice : 0
  }

  get total() {
    return this.price && String(parseAmount(this.price.total_price_jp) + this.photoFee)
  }

  askPrice() {
    this.price = undefined
    this.failure = ''
    const discard_data = this.chosen.map(discardFields)
    return this.request.send(
      () => orderGoodsGetDiscardPrice({ order_sn: this.order_sn, discard_data }),
      (price) => {
        this.price = price
      },
      (error) => {
        this.failure = messageOf(error)
      },
    )
  }

  /** If the user closes the sheet, the form stays half filled in, and their last confirmed choice still counts. */
  async openForm({ order_sn }: DiscardableOrder, line: OrderGoods) {
    const { order_goods_id } = line
    if (!order_sn || !order_goods_id) return
    const form = this.draft.formFor(order_goods_id)
    form.unfold()
    const application = await showDiscardSheet({ order_sn, line, form })
    if (!application) return
    this.draft.applications.set(order_goods_id, application)
    await this.askPrice()
  }

  remove({ order_goods_id }: OrderGoods) {
    this.draft.applications.delete(order_goods_id)
    return this.askPrice()
  }

  readonly pay = oneAtATime(async () => {
    if (!this.chosen.length || !(await showConfirmDialog(lastWarning))) return
    const { order_sn, chosen, draft } = this
    const params = { order_sn, discard_data: chosen.map(discardFields), need_photo: draft.wantsPhoto ? 1 : 0 }
    const isPaid = await showPaymentMethodSheet({ mode: 'payAction', scene: 'discard', params })
    if (!isPaid) return
    clearDraft(this.name)
    this.close(true)
  })
}

const lastWarning = {
  content: [
    '申请弃件后，视为您放弃商品所有权。我们将打开您的包裹外包装箱，并将您选择的商品或配件进行废弃处理，无法退还商品金额及弃件费用。',
    '申请弃件后无法取消弃件，且需要等待弃件完成后才可继续选择国际物流。由于卖家打包方式各异，无法保证100%按原样打包。',
    '请您确认需要弃件商品是否正确，如有疑问请联系客服。',
  ].join('\n\n'),
  align: 'start',
  confirmText: '确认弃件',
  isFinal: true,
} as const
