import type { AttachedService, ShippingService } from '~/api/shipping/line'
import {
  expressGetReinforceListV1,
  type PackingParams,
  type ReinforceGroup,
  type ReinforceOptions,
} from '~/api/shipping/reinforcement'
import { makeState } from '~/device/makeState'
import { showToastMessage } from '~/ui/feedback/feedback'
import { showNotice } from '~/ui/feedback/notice'
import { PricedForm } from '~/ui/state/PricedForm'
import { showMaterialsSheet } from '../openers'
import { chosenCountOf, Filling, type Pieces } from './Filling'

export const isMaterial = ({ item_type }: ShippingService) => item_type === 'buffer_material'
/** Whether the service is free and always included. */
export const isGift = ({ item_type }: ShippingService) => item_type === 'desc'
const isPacking = ({ item_type }: ShippingService) => item_type === 'reinforce'

const typesOf = ({ type, attach_service }: ShippingService) => [type, ...attach_service.map((service) => service.type)]

const optionsOf = ({ reinforce_list }: ReinforceOptions) => reinforce_list.flatMap(({ reinforce_info }) => reinforce_info)

const listedIn = (offer: ReinforceOptions): Pieces =>
  Object.fromEntries(
    optionsOf(offer)
      .filter(isMaterial)
      .map((material) => [material.code, material.selected ? chosenCountOf(material) : 0]),
  )

/** Materials are saved at once, either for the whole parcel or for each packing option. */
export class Reinforcement {
  /** The chosen packing options. Each has its own type and those of its services, in the order in which the user chose them. */
  private choices: ReadonlyMap<string, string[]> = new Map()
  /** The materials by type of packing option. Those for the whole parcel have an empty type. */
  private readonly fillings = new Map<string, Filling>()
  /**
   * The quantities of the materials among the packing options. Each tap shows at once, even while an earlier one is being saved.
   */
  private readonly materialCounts: PricedForm<Pieces, Pieces>

  /** `before` are the types that were chosen last time. Those that are no longer offered are dropped. */
  constructor(
    private readonly parcel: PackingParams,
    public offer: ReinforceOptions,
    lastTypes = '',
  ) {
    this.materialCounts = new PricedForm({}, this.saveListed, (counts) => counts)
    this.materialCounts.applyPrices(listedIn(offer))
    makeState(this)
    const types = lastTypes.split(',')
    const offeredOptions = this.options.filter((option) => isPacking(option) && types.includes(option.type))
    void this.choose(
      new Map(offeredOptions.map((option) => [option.type, types.filter((type) => typesOf(option).includes(type))])),
    )
  }

  private get options() {
    return optionsOf(this.offer)
  }

  get sharesFilling() {
    return this.offer.reinforce_list.some(({ show_buffer_material }) => show_buffer_material)
  }

  /** If each packing option has its own materials, the user can also choose none. */
  get canConfirm() {
    const canDoWithout = !this.sharesFilling && this.options.some((option) => isPacking(option) && !option.readonly)
    return this.chosen.length > 0 || canDoWithout
  }

  get chosen() {
    return [...new Set([...this.choices.values()].flat())]
  }

  /** The option's own type, and those of its services. Another option may offer the same services. */
  chosenOf({ type }: ShippingService) {
    return this.choices.get(type) ?? []
  }

  isChosen(option: ShippingService) {
    return isMaterial(option) ? Boolean(this.materialCounts.options[option.code]) : this.chosenOf(option).includes(option.type)
  }

  /** If the material isn't chosen, the quantity that a tap would choose. */
  countOf(material: ShippingService) {
    return this.materialCounts.options[material.code] || chosenCountOf(material)
  }

  private async choose(choices: ReadonlyMap<string, string[]>) {
    this.choices = choices
    if (this.sharesFilling) return void (await this.filling().showFor(this.chosen))
    // An unfolded option shows its materials even if it isn't chosen any more, so they are updated, too.
    const openOptions = this.options.filter((option) => this.isChosen(option) || this.fillings.has(option.type))
    await Promise.all(openOptions.map(this.loadMaterials))
  }

  /** Drops the group's other options if it allows only one, and those of other groups, unless all share their materials. */
  private chooseOf(option: ShippingService, { multiple, reinforce_info }: ReinforceGroup, types: string[]) {
    const isOther = (type: string) => !reinforce_info.some((one) => one.type === type)
    const stays = (type: string) => type === option.type || multiple || (this.sharesFilling && isOther(type))
    const remainingChoices = [...this.choices].filter(([type]) => stays(type))
    return this.choose(new Map(remainingChoices).set(option.type, [...new Set(types.filter(Boolean))]))
  }

  /** If the group allows only one option, that can only be replaced by another. */
  async tap(option: ShippingService, group: ReinforceGroup) {
    const { type, readonly, tips_error, default_attach_selected } = option
    if (readonly) showToastMessage(tips_error)
    else if (isMaterial(option)) await this.setCount(option, this.isChosen(option) ? 0 : chosenCountOf(option))
    else if (!this.isChosen(option)) await this.chooseOf(option, group, [type, default_attach_selected])
    else await this.chooseOf(option, group, group.multiple ? [] : this.chosenOf(option))
  }

  /** Adds a service to a packing option, which is then chosen, too, or removes it. */
  async tapAdded({ type, readonly, tips_error }: AttachedService, option: ShippingService, group: ReinforceGroup) {
    const chosenTypes = this.chosenOf(option)
    if (readonly || (option.readonly && !option.selected)) {
      if (tips_error) await showNotice(tips_error, { title: '', confirmText: '我知道了' })
    } else if (!chosenTypes.includes(type)) {
      // If the whole parcel shares its materials, a new service replaces the last one.
      const goesWithOthers = group.multiple || (option.multiple && !this.sharesFilling)
      await this.chooseOf(option, group, [...(goesWithOthers ? chosenTypes : []), type, option.type])
    } else if (!option.either_choose_reinforce_list.includes(Number(type))) {
      const typesLeft = chosenTypes.filter((one) => one !== type)
      await this.chooseOf(option, group, typesLeft)
    }
  }

  async setCount({ code }: ShippingService, count: number) {
    await this.materialCounts.choose({ [code]: count })
    showToastMessage(this.materialCounts.failure)
  }

  /** Unless the whole parcel shares its materials, they are added to those of the chosen options. */
  private readonly saveListed = async (pieces: Pieces) => {
    const packings = this.options.filter((option) => isPacking(option) && this.isChosen(option))
    const filling = this.sharesFilling ? this.filling() : new Filling(this.parcel)
    if (!(await filling.showFor(this.sharesFilling ? this.chosen : packings.map(({ type }) => type)))) return undefined
    await filling.change(pieces)
    if (!this.sharesFilling) await Promise.all(packings.map((option) => this.filling(option).pricing.refresh()))
    const offer = await expressGetReinforceListV1(this.parcel)
    this.setOffer(offer)
    return listedIn(offer)
  }

  private setOffer(offer: ReinforceOptions) {
    this.offer = offer
  }

  /** Without an option, the materials of the whole parcel. These also include those listed among the packing options. */
  filling(option?: ShippingService) {
    const type = option?.type ?? ''
    const filling = this.fillings.get(type) ?? new Filling(this.parcel, option ? undefined : () => this.materialCounts.options)
    this.fillings.set(type, filling)
    return filling
  }

  /** Loads the materials for a packing option, and returns whether that worked. */
  async loadMaterials(option: ShippingService) {
    const isOutOfReach = option.readonly && !this.isChosen(option)
    if (this.sharesFilling || isOutOfReach || !isPacking(option)) return false
    const chosenTypes = this.chosenOf(option)
    return this.filling(option).showFor(chosenTypes.length ? chosenTypes : [option.type])
  }

  async fill(option?: ShippingService) {
    const filling = this.filling(option)
    if (await (option ? this.loadMaterials(option) : filling.showFor(this.chosen))) await showMaterialsSheet({ filling })
  }
}
