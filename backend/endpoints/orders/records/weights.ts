import type { Order as OrderRecord } from '../../../../src/api/orders/order.ts'
import { boxWeight, volumeOfCargo, weightOfCargo } from '../../../catalogue/freight/cargo.ts'
import { isBulky } from '../../../catalogue/freight/weights.ts'
import type { JsonOf } from '../../../endpoint.ts'
import type { Order } from '../../../people/orders/order.ts'
import { cargoOfOrders } from '../../../people/orders/shipping/cargo.ts'

const kilograms = (grams: number) => (grams / 1000).toFixed(2)

/** A parcel's weights on all pages: as stored, later as its freight was paid. Also its size, if the freight depends on that. */
export function weightRecord(order: Order) {
  const cargo = cargoOfOrders([order])
  const { quote, outgoingGrams } = order.parcel ?? {}
  const asStored = weightOfCargo(cargo)
  const weight = quote?.weight ?? asStored
  return {
    goods_weight: String(weight.onScale),
    // The parcel's reinforcement and filling are packing, too.
    package_weight: String(boxWeight(cargo) + weight.onScale - asStored.onScale),
    show_vol_weight: isBulky(weight),
    weight: kilograms(outgoingGrams ?? weight.onScale),
    vol_weight: kilograms(weight.byVolume),
    volume: (volumeOfCargo(cargo) / 1_000_000).toFixed(3),
  } satisfies JsonOf<OrderRecord>
}
