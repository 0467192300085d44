import type { AttachedService, ShippingService } from '~/api/shipping/line'
import { expressGetReinforceListV1, type Packed, type ReinforceGroup, type ReinforceOptions } from '~/api/shipping/reinforcement'
import { makeState } from '~/device/makeState'
import { showToastMessage, withLoading } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'
import { showMaterialsSheet } from '../openers'
import { Filling, type Pieces, piecesOf } from './Filling'

export const isMaterial = ({ item_type }: ShippingService) => item_type === 'buffer_material'
/** Whether the service comes with another one, so that there is nothing to choose. */
export const isGift = ({ item_type }: ShippingService) => item_type === 'desc'
const isPacking = (option: ShippingService) => !isMaterial(option) && !isGift(option)

/** Its own type, and those of what can be added to it. */
const typesOf = ({ type, attach_service }: ShippingService) => [type, ...attach_service.map((service) => service.type)]

/**
 * How the box of a parcel is made stronger. What is chosen goes back to the page that asks for it. What fills the box is kept at once: it
 * is either the same for the whole parcel, or belongs to each way of packing.
 */
export class Reinforcement {
  /** Types of options and of what is added to them, in the order in which they were chosen. */
  chosen: string[] = []
  /** By the option that they belong to; the one for the whole parcel has no type. */
  private readonly fillings = new Map<string, Filling>()

  /** `before` is what was chosen the last time, as far as that is still offered. */
  constructor(
    private readonly parcel: Packed,
    public offer: ReinforceOptions,
    before = '',
  ) {
    makeState(this)
    const types = before.split(',')
    const known = this.options.filter((option) => isPacking(option) && types.includes(option.type)).flatMap(typesOf)
    void this.choose(types.filter((type) => known.includes(type)))
  }

  private get options() {
    return this.offer.reinforce_list.flatMap(({ reinforce_info }) => reinforce_info)
  }

  get sharesFilling() {
    return this.offer.reinforce_list.some(({ show_buffer_material }) => show_buffer_material)
  }

  /** Where each way of packing has a filling of its own, one may also do without any. */
  get canConfirm() {
    const canDoWithout = !this.sharesFilling && this.options.some((option) => isPacking(option) && !option.readonly)
    return this.chosen.length > 0 || canDoWithout
  }

  isChosen(option: ShippingService) {
    return isMaterial(option) ? option.selected : this.chosen.includes(option.type)
  }

  private ownOf(option: ShippingService) {
    return this.chosen.filter((type) => typesOf(option).includes(type))
  }

  private async choose(types: string[]) {
    this.chosen = [...new Set(types.filter(Boolean))]
    if (this.sharesFilling) return void (await this.filling().belongTo(this.chosen))
    // An option that is given up may stay unfolded, with its filling.
    const unfolded = this.options.filter((option) => this.isChosen(option) || this.fillings.has(option.type))
    await Promise.all(unfolded.map(this.look))
  }

  /** A tap on an option. Of those that exclude one another the chosen one can't be taken back, only exchanged. */
  async tap(option: ShippingService, group: ReinforceGroup) {
    const { type, readonly, tips_error, default_attach_selected } = option
    if (readonly) showToastMessage(tips_error)
    else if (isMaterial(option)) await this.take(option, option.selected ? 0 : piecesOf(option))
    else if (!this.isChosen(option)) await this.choose([...this.besides(group), type, default_attach_selected])
    else await this.choose(this.standing(option, group).filter((one) => !group.multiple || !typesOf(option).includes(one)))
  }

  /** A tap on what can be added to an option. The option comes with it. */
  async tapAdded({ type, readonly, tips_error }: AttachedService, option: ShippingService, group: ReinforceGroup) {
    if (readonly || (option.readonly && !option.selected)) {
      if (tips_error) await showNotice(tips_error, { title: '', confirmText: '我知道了' })
    } else if (!this.chosen.includes(type)) {
      // With one filling for the whole parcel, one thing added takes the place of another.
      const goesWithOthers = option.multiple && !this.sharesFilling
      await this.choose([...this.besides(group), ...(goesWithOthers ? this.ownOf(option) : []), type, option.type])
    } else if (!option.either_choose_reinforce_list.includes(Number(type))) {
      await this.choose(this.standing(option, group).filter((one) => one !== type))
    }
  }

  /**
   * What a tap on a chosen option finds chosen. Where each way of packing has a filling of its own, a group that takes only one of them
   * lets nothing stand in the other groups.
   */
  private standing(option: ShippingService, { multiple }: ReinforceGroup) {
    return multiple || this.sharesFilling ? this.chosen : this.ownOf(option)
  }

  /** What stays chosen when something is taken from a group. */
  private besides({ multiple, reinforce_info }: ReinforceGroup) {
    if (multiple) return this.chosen
    const excluded = reinforce_info.flatMap(typesOf)
    return this.sharesFilling ? this.chosen.filter((type) => !excluded.includes(type)) : []
  }

  /**
   * Changes how much there is of a material that stands among the options. Where each way of packing has a filling of its own, the
   * material is kept for the ways alone, without what is added to them, together with what was chosen there meanwhile.
   */
  async take({ code }: ShippingService, count: number) {
    const packings = this.options.filter((option) => isPacking(option) && this.isChosen(option))
    const filling = this.sharesFilling ? this.filling() : new Filling(this.parcel, this.listed)
    if (!(await filling.belongTo(this.sharesFilling ? this.chosen : packings.map(({ type }) => type)))) return
    await filling.take({ code }, count)
    if (!this.sharesFilling) await Promise.all(packings.map((option) => this.filling(option).pricing.refresh()))
    const offer = await withLoading(() => expressGetReinforceListV1(this.parcel))
    if (offer) this.renew(offer)
  }

  private renew(offer: ReinforceOptions) {
    this.offer = offer
  }

  private readonly listed = (): Pieces =>
    Object.fromEntries(
      this.options.filter((one) => isMaterial(one) && this.isChosen(one)).map((material) => [material.code, piecesOf(material)]),
    )

  /** What fills the whole parcel, or a box that is packed by an option. */
  filling(option?: ShippingService) {
    const type = option?.type ?? ''
    const filling = this.fillings.get(type) ?? new Filling(this.parcel, this.listed)
    this.fillings.set(type, filling)
    return filling
  }

  /** Finds out what can fill a box that is packed by this option. */
  async look(option: ShippingService) {
    const isOutOfReach = option.readonly && !this.isChosen(option)
    if (this.sharesFilling || isOutOfReach || !isPacking(option)) return false
    const own = this.ownOf(option)
    return this.filling(option).belongTo(own.length ? own : [option.type])
  }

  /** Lets the user choose what fills the whole parcel, or a box that is packed by an option. */
  async fill(option?: ShippingService) {
    const filling = this.filling(option)
    if (await (option ? this.look(option) : filling.belongTo(this.chosen))) await showMaterialsSheet({ filling })
  }
}
