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
  /** Types of the reinforcement that the materials go with. */
  types: string[]
  /** What the user has changed, until the back end has it. */
  pieces?: Pieces
}

/** So many of it are taken at least. */
export const fewestOf = ({ min_qty }: Pick<BufferMaterial, 'min_qty'>) => min_qty || 1
export const piecesOf = (material: Pick<BufferMaterial, 'qty' | 'min_qty'>) => Math.max(material.qty, fewestOf(material))

/** What a box is filled with. The back end keeps each change at once, and says what all of it costs. */
export class Filling {
  readonly pricing: Priced<Options, MaterialOptions>

  constructor(
    private readonly parcel: Packed,
    /** What else is kept with them, since it stands among the ways of packing. */
    private readonly others: () => Pieces = () => ({}),
  ) {
    const start: Options = { types: [] }
    this.pricing = new Priced(start, this.ask, () => ({ pieces: undefined }))
    makeState(this)
  }

  private readonly ask = async ({ types, pieces }: Options) => {
    const { order_sn, express_type } = this.parcel
    const reinforce_type = packingKey(types)
    if (pieces) {
      const entries = Object.entries({ ...this.others(), ...pieces }).filter(([, qty]) => qty > 0)
      const materials = JSON.stringify(entries.map(([code, qty]) => ({ code, qty })))
      await expressSaveBufferMaterialSelection({ order_sn, express_type, reinforce_type, materials })
    }
    return expressGetBufferMaterialList({ ...this.parcel, reinforce_type })
  }

  /** Shows what belongs to a way of packing. Answers whether it does so now. While none is chosen, that of the last one stays. */
  async belongTo(types: string[]) {
    const belongs = () => packingKey(types) === packingKey(this.pricing.options.types)
    if (!types.length || belongs()) return true
    await this.choose({ types })
    return belongs()
  }

  /** The page shows no figures that could give way to a failure, so a toast tells it. */
  private async choose(change: Partial<Options>) {
    await this.pricing.choose(change)
    showToastMessage(this.pricing.failure)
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
