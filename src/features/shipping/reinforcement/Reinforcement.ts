import type { AttachedService, ShippingService } from '~/api/shipping/line'
import { expressGetReinforceListV1, type Packed, type ReinforceGroup, type ReinforceOptions } from '~/api/shipping/reinforcement'
import { makeState } from '~/device/makeState'
import { showToastMessage } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'
import { Priced } from '~/ui/state/Priced'
import { showMaterialsSheet } from '../openers'
import { Filling, type Pieces, piecesOf } from './Filling'

export const isMaterial = ({ item_type }: ShippingService) => item_type === 'buffer_material'
/** Whether the service comes with another one, so that there is nothing to choose. */
export const isGift = ({ item_type }: ShippingService) => item_type === 'desc'
const isPacking = (option: ShippingService) => !isMaterial(option) && !isGift(option)

/** Its own type, and those of what can be added to it. */
const typesOf = ({ type, attach_service }: ShippingService) => [type, ...attach_service.map((service) => service.type)]

const optionsOf = ({ reinforce_list }: ReinforceOptions) => reinforce_list.flatMap(({ reinforce_info }) => reinforce_info)

/** How much is taken of each material among the options. */
const listedIn = (offer: ReinforceOptions): Pieces =>
  Object.fromEntries(
    optionsOf(offer)
      .filter(isMaterial)
      .map((material) => [material.code, material.selected ? piecesOf(material) : 0]),
  )

/**
 * How the box of a parcel is made stronger. What is chosen goes back to the page that asks for it. What fills the box is kept at once: it
 * is either the same for the whole parcel, or belongs to each way of packing.
 */
export class Reinforcement {
  /** By the type of an option: that type, and those of what is added to it, in the order in which they were chosen. */
  private choices: ReadonlyMap<string, string[]> = new Map()
  /** By the option that they belong to; the one for the whole parcel has no type. */
  private readonly fillings = new Map<string, Filling>()
  /** The materials among the options. Each tap on them counts at once, while the back end still keeps an earlier one. */
  private readonly listed: Priced<Pieces, Pieces>

  /** `before` is what was chosen the last time, as far as that is still offered. */
  constructor(
    private readonly parcel: Packed,
    public offer: ReinforceOptions,
    before = '',
  ) {
    this.listed = new Priced({}, this.keepListed, (kept) => kept)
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

  /** Where each way of packing has a filling of its own, one may also do without any. */
  get canConfirm() {
    const canDoWithout = !this.sharesFilling && this.options.some((option) => isPacking(option) && !option.readonly)
    return this.chosen.length > 0 || canDoWithout
  }

  /** Types of all that is chosen. */
  get chosen() {
    return [...new Set([...this.choices.values()].flat())]
  }

  /** Types of the option and of what is added to it, as far as they are chosen. Another option may offer the same additions. */
  chosenOf({ type }: ShippingService) {
    return this.choices.get(type) ?? []
  }

  isChosen(option: ShippingService) {
    return isMaterial(option) ? Boolean(this.listed.options[option.code]) : this.chosenOf(option).includes(option.type)
  }

  /** How much there is of a material among the options, or would be once it is chosen. */
  countOf(material: ShippingService) {
    return this.listed.options[material.code] || piecesOf(material)
  }

  private async choose(choices: ReadonlyMap<string, string[]>) {
    this.choices = choices
    if (this.sharesFilling) return void (await this.filling().belongTo(this.chosen))
    // An option that is given up may stay unfolded, with its filling.
    const unfolded = this.options.filter((option) => this.isChosen(option) || this.fillings.has(option.type))
    await Promise.all(unfolded.map(this.look))
  }

  /**
   * Chooses these types of an option. A group that takes only one option ends what was chosen of its others, and where each way of
   * packing has a filling of its own, what was chosen in other groups, too.
   */
  private chooseOf(option: ShippingService, { multiple, reinforce_info }: ReinforceGroup, types: string[]) {
    const isOther = (type: string) => !reinforce_info.some((one) => one.type === type)
    const stays = (type: string) => type === option.type || multiple || (this.sharesFilling && isOther(type))
    const standing = [...this.choices].filter(([type]) => stays(type))
    return this.choose(new Map(standing).set(option.type, [...new Set(types.filter(Boolean))]))
  }

  /** A tap on an option. Of those that exclude one another the chosen one can't be taken back, only exchanged. */
  async tap(option: ShippingService, group: ReinforceGroup) {
    const { type, readonly, tips_error, default_attach_selected } = option
    if (readonly) showToastMessage(tips_error)
    else if (isMaterial(option)) await this.take(option, this.isChosen(option) ? 0 : piecesOf(option))
    else if (!this.isChosen(option)) await this.chooseOf(option, group, [type, default_attach_selected])
    else await this.chooseOf(option, group, group.multiple ? [] : this.chosenOf(option))
  }

  /** A tap on what can be added to an option. The option comes with it. */
  async tapAdded({ type, readonly, tips_error }: AttachedService, option: ShippingService, group: ReinforceGroup) {
    const own = this.chosenOf(option)
    if (readonly || (option.readonly && !option.selected)) {
      if (tips_error) await showNotice(tips_error, { title: '', confirmText: '我知道了' })
    } else if (!own.includes(type)) {
      // With one filling for the whole parcel, one thing added takes the place of another.
      const goesWithOthers = group.multiple || (option.multiple && !this.sharesFilling)
      await this.chooseOf(option, group, [...(goesWithOthers ? own : []), type, option.type])
    } else if (!option.either_choose_reinforce_list.includes(Number(type))) {
      const rest = own.filter((one) => one !== type)
      await this.chooseOf(option, group, rest)
    }
  }

  /** Changes how much there is of a material that stands among the options. */
  async take({ code }: ShippingService, count: number) {
    await this.listed.choose({ [code]: count })
    showToastMessage(this.listed.failure)
  }

  /**
   * Where each way of packing has a filling of its own, the materials among the options are kept for the ways alone, without what is added
   * to them, together with what was chosen there meanwhile.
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

  /** What fills the whole parcel, together with the materials among the options, or what alone fills a box that is packed by an option. */
  filling(option?: ShippingService) {
    const type = option?.type ?? ''
    const filling = this.fillings.get(type) ?? new Filling(this.parcel, option ? undefined : () => this.listed.options)
    this.fillings.set(type, filling)
    return filling
  }

  /** Finds out what can fill a box that is packed by this option. */
  async look(option: ShippingService) {
    const isOutOfReach = option.readonly && !this.isChosen(option)
    if (this.sharesFilling || isOutOfReach || !isPacking(option)) return false
    const own = this.chosenOf(option)
    return this.filling(option).belongTo(own.length ? own : [option.type])
  }

  /** Lets the user choose what fills the whole parcel, or a box that is packed by an option. */
  async fill(option?: ShippingService) {
    const filling = this.filling(option)
    if (await (option ? this.look(option) : filling.belongTo(this.chosen))) await showMaterialsSheet({ filling })
  }
}
