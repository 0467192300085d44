import { weightOfCargo } from '../../../catalogue/freight/cargo.ts'
import { bubbleWrap, packingIn, plainPacking } from '../../../catalogue/freight/packing.ts'
import { memoized } from '../../../market.ts'
import { gramsOf } from '../course.ts'
import type { Order } from '../order.ts'
import { cargoOfOrders } from './cargo.ts'
import { isReinforced, type ShippingOptions } from './freight.ts'
import type { Freight } from './parcels.ts'

type Materials = NonNullable<ShippingOptions['materials']>

/** What a shopper has chosen for the freight of an order that they haven't paid yet. */
class ShippingChoices {
  /** The chosen reinforcements by the code of the port, or of a line without ports. */
  private readonly reinforcement = new Map<string, number[]>()
  /** The chosen filling, for each way to pack the parcel. */
  private readonly materials = new Map<string, Materials>()
  couponId?: string
  usesPoints = false
  /**
   * The freight bill that the shopper has last seen. They never pay another sum. `priceNow` works it out again for a friend who pays,
   * without using the shopper's balance.
   */
  told?: Freight & { priceNow: () => Freight }

  constructor(private readonly order: Order) {}

  /** How the parcel is packed if it travels by this line or port. */
  optionsFor = (code: string): ShippingOptions => ({
    reinforcement: this.reinforcementFor(code),
    materials: this.materialsFor(code),
  })

  /** Unless the shopper chooses another packing, their parcel gets the one that they have paid for together with the goods. */
  reinforcementFor = (code: string) =>
    this.reinforcement.get(code) ?? [isReinforced(cargoOfOrders([this.order])) ? bubbleWrap : plainPacking]

  /**
   * Notes the reinforcements for a line or port. An empty text changes nothing, and neither do reinforcements that the parcel can't have.
   */
  reinforce(code: string, types = '') {
    const chosen = packingIn(types, weightOfCargo(cargoOfOrders([this.order])).onScale)
    if (chosen) this.reinforcement.set(code, chosen)
  }

  private keyOf = (code: string, types = this.reinforcementFor(code)) => `${code} ${[...types].sort((a, b) => a - b)}`
  materialsFor = (code: string, types?: number[]) => this.materials.get(this.keyOf(code, types)) ?? {}

  fill(code: string, types: number[], materials: Materials) {
    this.materials.set(this.keyOf(code, types), materials)
  }
}

const choices = memoized((order: Order) => ({ current: new ShippingChoices(order), grams: 0 }))

/** What the shopper has chosen for an order's way home. The choices begin again once the order holds other goods. */
export function choicesFor(order: Order) {
  const kept = choices(order)
  const grams = gramsOf(order)
  if (kept.grams !== grams) Object.assign(kept, { current: new ShippingChoices(order), grams })
  return kept.current
}

/** Drops what was chosen for an order when it is merged into another one or taken out again, since its parcel is another one then. */
export function forgetChoices(order: Order) {
  choices(order).grams = 0
}
