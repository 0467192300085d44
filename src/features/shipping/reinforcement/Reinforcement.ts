import type { AttachedService, ShippingService } from '~/api/shipping/line'
import { expressGetReinforceListV1, type Packed, type ReinforceGroup, type ReinforceOptions } from '~/api/shipping/reinforcement'
import { makeState } from '~/device/makeState'
import { showToastMessage } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'
import { PricedForm } from '~/ui/state/PricedForm'
import { showMaterialsSheet } from '../openers'
import { Filling, type Pieces, piecesOf } from './Filling'

export const isMaterial = ({ item_type }: ShippingService) => item_type === 'buffer_material'
/** Whether the service is free and comes by itself, so that there is nothing to choose. */
export const isGift = ({ item_type }: ShippingService) => item_type === 'desc'
const isPacking = ({ item_type }: ShippingService) => item_type === 'reinforce'

/** The type of a way of packing, and those of the services that can be added to it. */
const typesOf = ({ type, attach_service }: ShippingService) => [type, ...attach_service.map((service) => service.type)]

const optionsOf = ({ reinforce_list }: ReinforceOptions) => reinforce_list.flatMap(({ reinforce_info }) => reinforce_info)

/** How many pieces are chosen of each material that stands among the ways of packing. */
const listedIn = (offer: ReinforceOptions): Pieces =>
  Object.fromEntries(
    optionsOf(offer)
      .filter(isMaterial)
      .map((material) => [material.code, material.selected ? piecesOf(material) : 0]),
  )

/**
 * How the box of a parcel is reinforced. The chosen ways of packing go back to the page that has asked for them. The materials that fill
 * the box are kept by the back end at once: either one filling for the whole parcel, or one for each way of packing.
 */
export class Reinforcement {
  /** The chosen ways of packing. Each has its own type and those of its added services, in the order in which the user chose them. */
  private choices: ReadonlyMap<string, string[]> = new Map()
  /** The materials that fill the boxes, by the type of the way of packing. Those for the whole parcel have an empty type. */
  private readonly fillings = new Map<string, Filling>()
  /**
   * How many pieces there are of the materials among the ways of packing. Each tap shows at once, even while the back
   * end still takes an earlier one.
   */
  private readonly listed: PricedForm<Pieces, Pieces>

  /** `before` are the types that were chosen last time. Those that are no longer offered are dropped. */
  constructor(
    private readonly parcel: Packed,
    public offer: ReinforceOptions,
    before = '',
  ) {
    this.listed = new PricedForm({}, this.keepListed, (kept) => kept)
    this.listed.take(listedIn(offer))
    makeState(this)
    const types = before.split(',')
    const known = this.options.filter((option) => isPacking(option) && types.includes(option.type))
    void this.choose(new Map(known.map((option) => [option.type, types.filter((type) => typesOf(option).includes(type))])))
  }

  private get options() {
    return optionsOf(this.offer)
  }

  get sharesFilling() {
    return this.offer.reinforce_list.some(({ show_buffer_material }) => show_buffer_material)
  }

  /** Whether the user can confirm. If each way of packing has a filling of its own, they can also choose none. */
  get canConfirm() {
    const canDoWithout = !this.sharesFilling && this.options.some((option) => isPacking(option) && !option.readonly)
    return this.chosen.length > 0 || canDoWithout
  }

  /** All chosen types. */
  get chosen() {
    return [...new Set([...this.choices.values()].flat())]
  }

  /**
   * The chosen types that belong to a way of packing: its own, and those of its added services. Another way may offer the same services.
   */
  chosenOf({ type }: ShippingService) {
    return this.choices.get(type) ?? []
  }

  isChosen(option: ShippingService) {
    return isMaterial(option) ? Boolean(this.listed.options[option.code]) : this.chosenOf(option).includes(option.type)
  }

  /** How many pieces of a material are chosen, or would be after a tap on it. */
  countOf(material: ShippingService) {
    return this.listed.options[material.code] || piecesOf(material)
  }

  private async choose(choices: ReadonlyMap<string, string[]>) {
    this.choices = choices
    if (this.sharesFilling) return void (await this.filling().belongTo(this.chosen))
    // A way of packing that the user has given up may still be unfolded, with its filling, so that is kept up to date.
    const unfolded = this.options.filter((option) => this.isChosen(option) || this.fillings.has(option.type))
    await Promise.all(unfolded.map(this.look))
  }

  /**
   * Chooses these types for a way of packing. If its group allows only one way, the others of the group are dropped. If each way has a
   * filling of its own, those of other groups are, too.
   */
  private chooseOf(option: ShippingService, { multiple, reinforce_info }: ReinforceGroup, types: string[]) {
    const isOther = (type: string) => !reinforce_info.some((one) => one.type === type)
    const stays = (type: string) => type === option.type || multiple || (this.sharesFilling && isOther(type))
    const standing = [...this.choices].filter(([type]) => stays(type))
    return this.choose(new Map(standing).set(option.type, [...new Set(types.filter(Boolean))]))
  }

  /** Chooses a way of packing, or takes it back. If only one of a group can be chosen, it can't be taken back, only replaced by another. */
  async tap(option: ShippingService, group: ReinforceGroup) {
    const { type, readonly, tips_error, default_attach_selected } = option
    if (readonly) showToastMessage(tips_error)
    else if (isMaterial(option)) await this.take(option, this.isChosen(option) ? 0 : piecesOf(option))
    else if (!this.isChosen(option)) await this.chooseOf(option, group, [type, default_attach_selected])
    else await this.chooseOf(option, group, group.multiple ? [] : this.chosenOf(option))
  }

  /** Adds a service to a way of packing, or removes it. The way of packing is then chosen, too. */
  async tapAdded({ type, readonly, tips_error }: AttachedService, option: ShippingService, group: ReinforceGroup) {
    const own = this.chosenOf(option)
    if (readonly || (option.readonly && !option.selected)) {
      if (tips_error) await showNotice(tips_error, { title: '', confirmText: '我知道了' })
    } else if (!own.includes(type)) {
      // If there is one filling for the whole parcel, a new service replaces the last one.
      const goesWithOthers = group.multiple || (option.multiple && !this.sharesFilling)
      await this.chooseOf(option, group, [...(goesWithOthers ? own : []), type, option.type])
    } else if (!option.either_choose_reinforce_list.includes(Number(type))) {
      const rest = own.filter((one) => one !== type)
      await this.chooseOf(option, group, rest)
    }
  }

  /** Changes the number of pieces of a material that stands among the ways of packing. */
  async take({ code }: ShippingService, count: number) {
    await this.listed.choose({ [code]: count })
    showToastMessage(this.listed.failure)
  }

  /**
   * Sends the materials that stand among the ways of packing. If each way has a filling of its own, they belong to the chosen ways without
   * their added services, and are sent together with the materials that were chosen there.
   */
  private readonly keepListed = async (pieces: Pieces) => {
    const packings = this.options.filter((option) => isPacking(option) && this.isChosen(option))
    const filling = this.sharesFilling ? this.filling() : new Filling(this.parcel)
    if (!(await filling.belongTo(this.sharesFilling ? this.chosen : packings.map(({ type }) => type)))) return undefined
    await filling.change(pieces)
    if (!this.sharesFilling) await Promise.all(packings.map((option) => this.filling(option).pricing.refresh()))
    const offer = await expressGetReinforceListV1(this.parcel)
    this.renew(offer)
    return listedIn(offer)
  }

  private renew(offer: ReinforceOptions) {
    this.offer = offer
  }

  /**
   * The filling of the whole parcel, or that of one way of packing. The first also holds the materials that
   * stand among the ways of packing.
   */
  filling(option?: ShippingService) {
    const type = option?.type ?? ''
    const filling = this.fillings.get(type) ?? new Filling(this.parcel, option ? undefined : () => this.listed.options)
    this.fillings.set(type, filling)
    return filling
  }

  /** Loads the materials that can fill a box with this way of packing. */
  async look(option: ShippingService) {
    const isOutOfReach = option.readonly && !this.isChosen(option)
    if (this.sharesFilling || isOutOfReach || !isPacking(option)) return false
    const own = this.chosenOf(option)
    return this.filling(option).belongTo(own.length ? own : [option.type])
  }

  /** Lets the user choose the materials for the whole parcel, or for one way of packing. */
  async fill(option?: ShippingService) {
    const filling = this.filling(option)
    if (await (option ? this.look(option) : filling.belongTo(this.chosen))) await showMaterialsSheet({ filling })
  }
}
