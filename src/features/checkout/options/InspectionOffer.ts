import { cartBatchAttachValueAddService } from '~/api/checkout/cart'
import { type RecommendedServices, valueAddServiceGetRecommendValueAddServiceByGoodsList } from '~/api/checkout/checkout'
import { chosenServiceNumbers, type ServiceValues } from '~/api/checkout/serviceKinds'
import type { OrderGoodsLine } from '~/api/orders/orderGoods'
import { makeState } from '~/device/makeState'
import { writeUserLog } from '~/device/userLog'
import { tryWithLoading } from '~/ui/feedback/feedback'
import type { CheckoutKind } from '../kinds'
import type { Pricing } from '../Pricing'

type Attached = { id: string; services: ServiceValues }[]

/** Offers the user to have the items of their first order checked in the warehouse. */
export class InspectionOffer {
  private offer?: RecommendedServices
  /** The offer that the user has accepted, and the earlier services of its items, so that they can undo it. */
  private addition?: { offer: RecommendedServices; previousServices: Attached }

  constructor(
    private readonly kind: CheckoutKind,
    private readonly pricing: Pricing,
  ) {
    makeState(this)
  }

  get isAdded() {
    return Boolean(this.addition)
  }

  get currentOffer() {
    const offer = this.addition?.offer ?? this.offer
    return offer?.goods_list.length ? offer : undefined
  }

  /** If the request fails, nothing is offered. */
  async load(goods: OrderGoodsLine[]) {
    const goods_list = goods.map(({ pid, value_add_service }) => ({
      pid,
      service_type: value_add_service?.value_add_list[0]?.service_type ?? 0,
    }))
    const apply_bundle = this.kind.apply_bundle ?? false
    try {
      this.offer = await valueAddServiceGetRecommendValueAddServiceByGoodsList({ goods_list, apply_bundle })
    } catch (error) {
      writeUserLog('recommended services', error)
    }
  }

  /** Called when the user has chosen services themselves, after which the offer can't be undone any more. */
  forget() {
    this.addition = undefined
  }

  async add() {
    const { offer } = this
    const { pid } = this.kind.goods
    if (!offer) return
    if (pid === undefined) return this.addToCart(offer)
    const chosen = offer.goods_list.find((goods) => goods.pid === pid)
    if (!chosen) return
    const authenticate_type = this.pricing.value?.goods_list.find((line) => line.pid === pid)?.authenticate_type ?? 0
    await this.pricing.choose({ vas_options: chosenServiceNumbers({ ...chosen, authenticate_type }) })
  }

  private async addToCart(offer: RecommendedServices) {
    const lines = offer.goods_list.flatMap(({ pid, pic_type }) => {
      const line = this.pricing.value?.goods_list.find((line) => line.pid === pid)
      return line ? { line, pic_type } : []
    })
    const previousServices = lines.map(({ line }) => ({ id: line.id, services: line }))
    if (await saveServices(lines.map(({ line, pic_type }) => ({ id: line.id, services: { ...line, pic_type } }))))
      this.addition = { offer, previousServices }
    await this.pricing.refresh()
  }

  async undo() {
    if (this.addition && (await saveServices(this.addition.previousServices))) this.addition = undefined
    await this.pricing.refresh()
  }
}

const saveServices = (services: Attached) => tryWithLoading(() => cartBatchAttachValueAddService(services))
