import type { BufferMaterial } from '~/api/orders/parcel'
import {
  expressGetBufferMaterialList,
  expressSaveBufferMaterialSelection,
  type MaterialOptions,
  type Packed,
  packingKey,
} from '~/api/shipping/reinforcement'
import { makeState } from '~/device/makeState'
import { showToastMessage } from '~/ui/feedback/feedback'
import { Priced } from '~/ui/state/Priced'

/** How many pieces of which material, by code. */
export type Pieces = Record<string, number>

interface Options {
  /** What the user has changed, until the back end has it. */
  pieces?: Pieces
}

/** So many of it are taken at least. */
export const fewestOf = ({ min_qty }: Pick<BufferMaterial, 'min_qty'>) => min_qty || 1
export const piecesOf = (material: Pick<BufferMaterial, 'qty' | 'min_qty'>) => Math.max(material.qty, fewestOf(material))

type Contents = Priced<Options, MaterialOptions>

/** What a box is filled with. The back end keeps each change at once, and says what all of it costs. */
export class Filling {
  /** Each way of packing has contents of its own, so that a change is kept for the one that it was made for, however late. */
  private readonly contents = new Map<string, Contents>()
  /** The contents that show, with what they cost. */
  pricing: Contents
  /** The contents that were asked for last. They show once they are known. */
  private wanted: Contents

  constructor(
    private readonly parcel: Packed,
    /** What else is kept with them, since it stands among the ways of packing. */
    private readonly others: () => Pieces = () => ({}),
  ) {
    this.pricing = this.wanted = this.contentsOf([])
    makeState(this)
  }

  private contentsOf(types: string[]) {
    const reinforce_type = packingKey(types)
    const known = this.contents.get(reinforce_type)
    if (known) return known
    const ask = async ({ pieces }: Options) => {
      if (pieces) await this.keep(reinforce_type, pieces)
      return expressGetBufferMaterialList({ ...this.parcel, reinforce_type })
    }
    const contents: Contents = new Priced({}, ask, () => ({ pieces: undefined }))
    this.contents.set(reinforce_type, contents)
    return contents
  }

  private keep(reinforce_type: string, pieces: Pieces) {
    const { order_sn, express_type } = this.parcel
    const entries = Object.entries({ ...this.others(), ...pieces }).filter(([, qty]) => qty > 0)
    const materials = JSON.stringify(entries.map(([code, qty]) => ({ code, qty })))
    return expressSaveBufferMaterialSelection({ order_sn, express_type, reinforce_type, materials })
  }

  /** Shows what belongs to a way of packing. Answers whether it does so now. While none is chosen, that of the last one stays. */
  async belongTo(types: string[]) {
    if (!types.length) return true
    const contents = this.contentsOf(types)
    const isShown = () => contents === this.pricing && this.offer !== undefined
    this.wanted = contents
    if (!this.offer) this.show(contents)
    if (!isShown()) {
      await contents.refresh()
      showToastMessage(contents.failure)
      if (contents.value && contents === this.wanted) this.show(contents)
    }
    return isShown()
  }

  private show(contents: Contents) {
    this.pricing = contents
  }

  /** The page shows no figures that could give way to a failure, so a toast tells it. */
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
    return this.pricing.options.pieces ?? Object.fromEntries(selected.map((material) => [material.code, piecesOf(material)]))
  }

  /** The chosen ones, each with its number. */
  get chosen() {
    const { selected = [], materials = [] } = this.offer ?? {}
    return Object.entries(this.pieces).flatMap(([code, qty]) => {
      const material = [...selected, ...materials].find((one) => one.code === code)
      return material && qty ? [{ ...material, qty }] : []
    })
  }

  toggle(material: BufferMaterial) {
    return this.take(material, this.pieces[material.code] ? 0 : piecesOf(material))
  }

  take({ code }: Pick<BufferMaterial, 'code'>, count: number) {
    return this.change({ [code]: count })
  }

  /** Changes how much there is of these, and leaves the others. */
  change(pieces: Pieces) {
    return this.choose({ pieces: { ...this.pieces, ...pieces } })
  }

  clear() {
    return this.choose({ pieces: {} })
  }
}
