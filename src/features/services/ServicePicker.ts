import {
  areConflicting,
  hasAnyService,
  noServices,
  type ServiceKind,
  type ServiceValues,
  serviceKinds,
  servicesIn,
} from '~/api/checkout/serviceKinds'
import {
  type AttachService,
  type ServiceGroup,
  type ServiceItem,
  type ServiceOffer,
  valueAddServiceGetConfigV1,
} from '~/api/checkout/services'
import { makeState } from '~/device/makeState'
import { togetherPurchase } from '~/stores/user/togetherPurchase'
import { Query } from '~/ui/state/Query'
import { type ServiceChoice, type ServicesRequest, showServiceGroupSheet } from './openers'
import { confirmLeavingTogetherPurchase, confirmWithoutPhotos, explain, offerAuthentication, refuseConflict } from './questions'
import { codeOf, findService, recommendedKinds, refusalOf, serviceKindOf, summarizeServices } from './rules'

const paidFor = '已付款的服务不能取消或更换，可以继续添加其它服务。'

export class ServicePicker {
  chosen: ServiceValues
  pieces: number
  /** New users first see a few recommended services. */
  showsAll: boolean
  readonly offer: Query<ServiceOffer>
  /** The `pic_type` of the photos that the user chose themselves. They return when an insurance with photos is removed. */
  private ownPhotos: number
  private wasWarned = false

  constructor(private readonly request: ServicesRequest) {
    const { chosen, mayPropose, quantity } = request
    this.chosen = servicesIn(chosen ?? noServices)
    this.ownPhotos = this.ordered.pic_type
    this.pieces = quantity?.count ?? 1
    this.showsAll = !mayPropose || Boolean(chosen?.fromAll)
    makeState(this)
    this.offer = new Query(this.load, request.order && 'order')
  }

  private async load() {
    const { goods, order, bundle = false } = this.request
    const offer = await valueAddServiceGetConfigV1({
      pid: goods.pid,
      order_sn: order?.order_sn ?? '',
      apply_bundle: bundle,
      order_goods_id: order?.order_goods_id ?? '',
      ...(goods.user_large_choice !== undefined && { user_large_choice: goods.user_large_choice }),
    })
    const proposes = this.request.mayPropose && this.request.chosen?.fromAll === undefined && !hasAnyService(this.chosen)
    // Paid photos stay chosen, even if they can't be ordered any more.
    if (!this.isPaid('pic_type')) {
      this.chosen = withPossiblePhotos(proposes ? proposalOf(offer) : this.chosen, offer)
      // The chosen photos may be a gift of the insurance that the user chose in an earlier sheet.
      if (!summarizeServices(this.chosen, servicesOf(offer)).gift) this.ownPhotos = this.chosen.pic_type
    }
    const isChosenFor = proposes && offer.default_selected_service.default_selected_service.length > 0
    if (!offer.is_new_user || (offer.free_service.free_service && !isChosenFor)) this.showsAll = true
    return offer
  }

  private get offeredServices(): ServiceItem[] {
    const offer = this.offer.value
    if (!offer) return []
    return this.showsAll ? servicesOf(offer) : offer.recommend_service.recommend_service
  }

  /** The services that are already ordered for an item. The user can add others, but not change these. */
  private get ordered(): ServiceValues {
    const { order, chosen } = this.request
    return (order && chosen) || noServices
  }

  /** The price of the services that were ordered before, in yen. */
  get paid() {
    return summarizeServices(this.ordered, this.offeredServices).total
  }

  get sum() {
    const sum = summarizeServices(this.chosen, this.offeredServices, this.ordered, this.showsAll ? undefined : recommendedKinds)
    return { ...sum, total: this.paid + sum.total }
  }

  get hasNothingNew() {
    return Boolean(this.request.order) && serviceKinds.every((kind) => !this.chosen[kind] || this.isPaid(kind))
  }

  private isPaid(kind?: ServiceKind) {
    return kind !== undefined && this.ordered[kind] !== 0
  }

  /** "No photos" is a choice, too, if the back end offers it. */
  get chosenPhotos() {
    return findService(this.offeredServices, 'pic_type', this.chosen.pic_type)
  }

  setPieces(count: number) {
    if (this.request.quantity?.onChange(count)) this.pieces = count
  }

  showAll() {
    this.showsAll = true
  }

  async openGroup(group: ServiceGroup) {
    const kind = serviceKindOf(group)
    if (this.isPaid(kind)) return explain(paidFor)
    const refusal = kind && !this.chosen[kind] && refusalOf(group)
    if (refusal) return explain(refusal)
    if (group.field === 'no_service') {
      this.chosen = { ...this.ordered, pic_type: this.ownPhotos }
    } else if (kind) {
      const { chosen } = this
      const newValues = (await showServiceGroupSheet({ group, chosen, scene: this.request.scene })) ?? chosen
      this.chosen = newValues.insurance_type === chosen.insurance_type ? newValues : this.withGift(newValues)
    }
  }

  /**
   * Replaces the photos by those included in an insurance, until that is removed. A sealed box only allows photos of its outside,
   * and paid photos stay.
   */
  private withGift(chosen: ServiceValues): ServiceValues {
    if (this.isPaid('pic_type')) return chosen
    const ownPhotoService = findService(this.offeredServices, 'pic_type', this.ownPhotos)
    const insurance = findService(this.offeredServices, 'insurance_type', chosen.insurance_type)
    const giftTypes = (insurance?.give_service_list ?? []).flatMap((value) => {
      const photos = value !== 0 && findService(this.offeredServices, 'pic_type', value)
      return photos ? [value, ...photos.attach_service.map(({ pic_type }) => pic_type)] : []
    })
    const gift = ownPhotoService?.is_free ? undefined : giftTypes.find((pic_type) => !areConflicting({ ...chosen, pic_type }))
    return { ...chosen, pic_type: gift ?? this.ownPhotos }
  }

  async choosePhotos(photos: ServiceItem, variant?: AttachService) {
    if (this.isPaid('pic_type')) return explain(paidFor)
    if (!photos.can_select) return explain(photos.error_tips)
    if (photos.pic_type && togetherPurchase.value && this.request.goods.purchase_together) {
      // Once the common purchase is off, the user can tap the photos again to choose them.
      if (await confirmLeavingTogetherPurchase()) this.request.onTogetherPurchaseLeft?.()
      return
    }
    const chosen = { ...this.chosen, pic_type: codeOf(photos, 'pic_type', variant) }
    if (!refuseConflict(chosen)) this.setChosen(chosen)
  }

  private setChosen(chosen: ServiceValues) {
    this.chosen = chosen
    this.ownPhotos = chosen.pic_type
  }

  async chooseRecommended(service: ServiceItem, variant?: AttachService) {
    if (!service.can_select) return explain(service.error_tips)
    const kind = serviceKindOf(service)
    const value = kind ? codeOf(service, kind, variant) : 0
    const warning = this.chosenPhotos?.cancel_tip
    const leavesPhotos = service.field === 'no_service' || (kind === 'pic_type' && value === 0)
    if (warning && leavesPhotos && !this.wasWarned) {
      this.wasWarned = true
      if (!(await confirmWithoutPhotos(warning))) return
    }
    if (kind) this.setChosen({ ...this.chosen, [kind]: value })
    else if (service.field === 'no_service') this.setChosen(noServices)
  }

  /** Returns nothing if the sheet must stay open. If the offer failed to load, the earlier choice stays. */
  async confirm(): Promise<ServiceChoice | undefined> {
    if (refuseConflict(this.chosen)) return undefined
    if (this.showsAll && !(await this.confirmWithoutAuthentication())) return undefined
    const { text, fromAll } = this.offer.value ? { text: this.sum.text, fromAll: this.showsAll } : { ...this.request.chosen }
    const choice = { ...this.chosen, text, fromAll }
    return !this.request.save || (await this.request.save(choice)) ? choice : undefined
  }

  private async confirmWithoutAuthentication() {
    const { authenticate_confirm, service_list = [] } = this.offer.value ?? {}
    if (this.chosen.authenticate_type || !authenticate_confirm?.need_authenticate_confirm) return true
    const wantsToKnow = await offerAuthentication(authenticate_confirm.authenticate_confirm_tips)
    const authentication = service_list.find((group) => serviceKindOf(group) === 'authenticate_type')
    if (wantsToKnow && authentication) void this.openGroup(authentication)
    return !wantsToKnow
  }
}

function proposalOf({ default_selected_service, free_service, is_new_user, recommend_service }: ServiceOffer): ServiceValues {
  const preset = default_selected_service.default_selected_service
  const proposed = { ...noServices }
  if (preset.length) {
    for (const { field, service_type } of preset) {
      const kind = serviceKindOf({ field })
      if (kind) proposed[kind] = service_type
    }
    return proposed
  }
  const first = recommend_service.recommend_service.find((service) => serviceKindOf(service) && service.can_select)
  const service = free_service.free_service ?? (is_new_user ? first : undefined)
  const kind = service && serviceKindOf(service)
  if (kind) proposed[kind] = service[kind]
  return proposed
}

const servicesOf = ({ service_list, pic_service_info }: ServiceOffer) => [
  ...service_list.flatMap((group) => group.service_list),
  ...(pic_service_info?.service_list ?? []),
]

function withPossiblePhotos(chosen: ServiceValues, { pic_service_info }: ServiceOffer): ServiceValues {
  if (!chosen.pic_type) return chosen
  const photos = findService(pic_service_info?.service_list ?? [], 'pic_type', chosen.pic_type)
  if (!photos?.can_select) return { ...chosen, pic_type: 0 }
  return photos.pic_type === chosen.pic_type ? { ...chosen, pic_type: codeOf(photos, 'pic_type') } : chosen
}
