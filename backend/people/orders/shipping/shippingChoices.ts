import { weightOfCargo } from '../../../catalogue/freight/cargo.ts'
import { packings, parsePacking } from '../../../catalogue/freight/packing.ts'
import { memoized } from '../../../market.ts'
import { gramsOf } from '../course.ts'
import type { Order } from '../order.ts'
import { cargoOfOrders } from './cargo.ts'
import { isReinforced, type ShippingOptions } from './freight.ts'
import type { Freight } from './parcels.ts'

type Materials = NonNullable<ShippingOptions['materials']>

class ShippingChoices {
  /** The chosen reinforcements, by the code of the port, or of a shipping method without ports. */
  private readonly reinforcement = new Map<string, number[]>()
  /** The chosen filling, for each kind of packing. */
  private readonly materials = new Map<string, Materials>()
  couponId?: string
  usesPoints = false
  /**
   * The freight bill that the shopper last saw. Payments of another sum are refused. `priceNow` recalculates it without their
   * balance, for a friend who pays.
   */
  lastShown?: Freight & { priceNow: () => Freight }

  constructor(private readonly order: Order) {}

  optionsFor = (code: string): ShippingOptions => ({
    reinforcement: this.reinforcementFor(code),
    materials: this.materialsFor(code),
  })

  /** The default is the packing that the shopper paid for together with the goods. */
  reinforcementFor = (code: string) =>
    this.reinforcement.get(code) ?? [isReinforced(cargoOfOrders([this.order])) ? packings.bubbleWrap : packings.plain]

  /** Ignores an empty text and reinforcements that the parcel can't have. */
  reinforce(code: string, types = '') {
    const chosen = parsePacking(types, weightOfCargo(cargoOfOrders([this.order])).onScale)
    if (chosen) this.reinforcement.set(code, chosen)
  }

  private keyOf = (code: string, types = this.reinforcementFor(code)) => `${code} ${[...types].sort((a, b) => a - b)}`
  materialsFor = (code: string, types?: number[]) => this.materials.get(this.keyOf(code, types)) ?? {}

  fill(code: string, types: number[], materials: Materials) {
    this.materials.set(this.keyOf(code, types), materials)
  }
}

const choices = memoized((order: Order) => ({ current: new ShippingChoices(order), grams: 0 }))

/** The choices are reset when the order's weight changes. */
export function shippingChoicesOf(order: Order) {
  const entry = choices(order)
  const grams = gramsOf(order)
  if (entry.grams !== grams) Object.assign(entry, { current: new ShippingChoices(order), grams })
  return entry.current
}

/** Resets an order's choices when it is merged into another one or taken out again, since its parcel changes. */
export function resetChoices(order: Order) {
  choices(order).grams = 0
}
