import type { Order as OrderRecord } from '../../../../src/api/orders/order.ts'
import { boxWeight, volumeOfCargo, weightOfCargo } from '../../../catalogue/freight/cargo.ts'
import { isBulky } from '../../../catalogue/freight/weights.ts'
import type { Sent } from '../../../family.ts'
import type { Order } from '../../../people/orders/order.ts'
import { cargoOfOrders } from '../../../people/orders/shipping/cargo.ts'

const kilograms = (grams: number) => (grams / 1000).toFixed(2)

/**
 * What the parcel of an order weighs, as each of its pages shows it: as it lies in the warehouse, then as its way home was paid. Where its
 * room counts more, they show its size beside what the scale says last.
 */
export function weightRecord(order: Order) {
  const cargo = cargoOfOrders([order])
  const { quote, outgoingGrams } = order.parcel ?? {}
  const weight = quote?.weight ?? weightOfCargo(cargo)
  return {
    goods_weight: String(weight.onScale),
    package_weight: String(boxWeight(cargo)),
    show_vol_weight: isBulky(weight),
    weight: kilograms(outgoingGrams ?? weight.onScale),
    vol_weight: kilograms(weight.byVolume),
    volume: (volumeOfCargo(cargo) / 1_000_000).toFixed(3),
  } satisfies Sent<OrderRecord>
}
