import { weightOfCargo } from '../../../catalogue/freight/cargo.ts'
import { packingIn, plainPacking } from '../../../catalogue/freight/packing.ts'
import { remembered } from '../../../market.ts'
import { gramsOf } from '../course.ts'
import type { Order } from '../order.ts'
import { cargoOfOrders } from './cargo.ts'
import type { ShippingOptions } from './freight.ts'
import type { Freight } from './parcels.ts'

type Materials = NonNullable<ShippingOptions['materials']>

/** What a shopper has chosen for the way home of an order, as long as that isn't paid. */
class ShippingChoices {
  /** By the code of a port, or of a line without any. */
  private readonly reinforcement = new Map<string, number[]>()
  /** What goes into the box, for each way of packing it. */
  private readonly materials = new Map<string, Materials>()
  couponId?: string
  usesPoints = false
  /** What was last said to be due. Nobody pays another sum. `priceNow` asks once more, and takes nothing from the balance. */
  told?: Freight & { priceNow: () => Freight }

  constructor(private readonly order: Order) {}

  /** How a parcel is packed for a line. */
  optionsFor = (code: string): ShippingOptions => ({
    reinforcement: this.reinforcementFor(code),
    materials: this.materialsFor(code),
  })

  reinforcementFor = (code: string) => this.reinforcement.get(code) ?? [plainPacking]

  /** An empty text changes nothing, and neither does what can't be done with this parcel. */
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

const choices = remembered((order: Order) => ({ current: new ShippingChoices(order), grams: 0 }))

/** What the shopper has chosen for an order's way home. The choices begin anew once the order holds other goods. */
export function choicesFor(order: Order) {
  const kept = choices(order)
  const grams = gramsOf(order)
  if (kept.grams !== grams) Object.assign(kept, { current: new ShippingChoices(order), grams })
  return kept.current
}

/** What was chosen for an order by itself doesn't hold for what it becomes a part of, nor the other way round. */
export function forgetChoices(order: Order) {
  choices(order).grams = 0
}
