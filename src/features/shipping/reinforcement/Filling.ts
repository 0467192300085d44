import type { BufferMaterial } from '~/api/orders/parcel'
import {
  expressGetBufferMaterialList,
  expressSaveBufferMaterialSelection,
  type MaterialOptions,
  type PackingParams,
  packingKey,
} from '~/api/shipping/reinforcement'
import { makeState } from '~/device/makeState'
import { showToastMessage } from '~/ui/feedback/feedback'
import { PricedForm } from '~/ui/state/PricedForm'

/** By the code of the material. */
export type Pieces = Record<string, number>

interface Options {
  /** The user's latest choice, until the back end has taken it. */
  pieces?: Pieces
}

export const minCountOf = ({ min_qty }: Pick<BufferMaterial, 'min_qty'>) => min_qty || 1
export const chosenCountOf = (material: Pick<BufferMaterial, 'qty' | 'min_qty'>) => Math.max(material.qty, minCountOf(material))

type Contents = PricedForm<Options, MaterialOptions>

/** Each change is saved at once, and the response has the total price. */
export class Filling {
  /**
   * The contents for each packing option. A change belongs to the option for which it was made, even if the user has chosen
   * another meanwhile.
   */
  private readonly contents = new Map<string, Contents>()
  pricing: Contents
  /** The contents that were requested last. They show once they have loaded. */
  private requestedContents: Contents

  constructor(
    private readonly parcel: PackingParams,
    /** Materials listed among the packing options. They are sent together with these. */
    private readonly readOtherPieces: () => Pieces = () => ({}),
  ) {
    this.pricing = this.requestedContents = this.contentsOf([])
    makeState(this)
  }

  private contentsOf(types: string[]) {
    const reinforce_type = packingKey(types)
    const loadedContents = this.contents.get(reinforce_type)
    if (loadedContents) return loadedContents
    const ask = async ({ pieces }: Options) => {
      if (pieces) await this.save(reinforce_type, pieces)
      return expressGetBufferMaterialList({ ...this.parcel, reinforce_type })
    }
    const contents: Contents = new PricedForm({}, ask, () => ({ pieces: undefined }))
    this.contents.set(reinforce_type, contents)
    return contents
  }

  private save(reinforce_type: string, pieces: Pieces) {
    const { order_sn, express_type } = this.parcel
    const entries = Object.entries({ ...this.readOtherPieces(), ...pieces }).filter(([, qty]) => qty > 0)
    const materials = entries.map(([code, qty]) => ({ code, qty }))
    return expressSaveBufferMaterialSelection({ order_sn, express_type, reinforce_type, materials })
  }

  /** Shows the contents for these packing options, and returns whether that worked. Without options, the last contents stay. */
  async showFor(types: string[]) {
    if (!types.length) return true
    const contents = this.contentsOf(types)
    const isShown = () => contents === this.pricing && this.offer !== undefined
    this.requestedContents = contents
    if (!this.offer) this.show(contents)
    if (!isShown()) {
      await contents.refresh()
      showToastMessage(contents.failure)
      if (contents.value && contents === this.requestedContents) this.show(contents)
    }
    return isShown()
  }

  private show(contents: Contents) {
    this.pricing = contents
  }

  /** The page has no place for a failure, so a toast shows it. */
  private async choose(change: Options) {
    const { pricing } = this
    await pricing.choose(change)
    showToastMessage(pricing.failure)
  }

  get offer() {
    return this.pricing.value
  }

  get canChoose() {
    return Boolean(this.offer?.can_select && this.offer.materials.length)
  }

  get pieces(): Pieces {
    const { selected = [] } = this.offer ?? {}
    return this.pricing.options.pieces ?? Object.fromEntries(selected.map((material) => [material.code, chosenCountOf(material)]))
  }

  get chosen() {
    const { selected = [], materials = [] } = this.offer ?? {}
    return Object.entries(this.pieces).flatMap(([code, qty]) => {
      const material = [...selected, ...materials].find((one) => one.code === code)
      return material && qty ? [{ ...material, qty }] : []
    })
  }

  toggle(material: BufferMaterial) {
    return this.setCount(material, this.pieces[material.code] ? 0 : chosenCountOf(material))
  }

  setCount({ code }: Pick<BufferMaterial, 'code'>, count: number) {
    return this.change({ [code]: count })
  }

  change(pieces: Pieces) {
    return this.choose({ pieces: { ...this.pieces, ...pieces } })
  }

  clear() {
    return this.choose({ pieces: {} })
  }
}
