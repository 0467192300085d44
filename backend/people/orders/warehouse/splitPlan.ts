import { sum } from '../../../catalogue/lists.ts'
import { Refusal } from '../../../endpoint.ts'
import { memoized } from '../../../market.ts'
import { gramsOf } from '../course.ts'
import { countOf, type Order, type OrderItem } from '../order.ts'

export interface Pieces {
  item: OrderItem
  count: number
}

/** A part to be cut from one piece: its price in yen, and the shopper's description and marked pictures. */
interface Cut {
  price: number
  text: string
  images: string[]
}

export interface Package {
  id: string
  pieces: Pieces[]
  /** The part of a single piece that the package holds instead of whole pieces. */
  cut?: Cut
  /** Whether the package holds what is left of a piece after its parts were cut off. */
  isRest?: boolean
}

const maxPackages = 10

/** In yen, for each new order: `cut` if it has a part of a piece, otherwise `usual`. */
export const price = { usual: 300, cut: 500 }

/** Can't be changed after the payment. */
export class SplitPlan {
  packages: Package[] = []
  /** Whether the warehouse divides the pieces evenly, since the shopper has only chosen the number of packages. */
  isEven = false
  isPaid = false
  private createdCount = 0

  constructor(private readonly order: Order) {}

  get remaining(): Pieces[] {
    return this.order.items
      .map((item) => ({ item, count: countOf(item) - sum(this.packages.map((one) => this.countIn(one, item))) }))
      .filter(({ count }) => count > 0)
  }

  /** How many pieces of an item a package has. A part that was cut off doesn't count, since the rest of its piece does. */
  private countIn = ({ pieces, cut }: Package, item: OrderItem) =>
    cut ? 0 : sum(pieces.map((some) => (some.item === item ? some.count : 0)))

  private remainingOf = (item: OrderItem) => this.remaining.find((some) => some.item === item)?.count ?? 0

  private add(newPackage: Omit<Package, 'id'>, index = this.packages.length) {
    this.packages.splice(index, 0, { ...newPackage, id: `${this.order.id}P${++this.createdCount}` })
  }

  bind(chosenPieces: Pieces[]) {
    if (!chosenPieces.length) throw new Refusal(1, '请选择绑定为新包裹的商品')
    if (chosenPieces.some(({ item, count }) => !(count >= 1 && count <= this.remainingOf(item)))) throw new Refusal(4501, tooMany)
    const pieces = sum(this.order.items.map(countOf))
    if (pieces === 1) throw new Refusal(4505, '只有1件商品。要从中拆出一部分，请点“单商品拆分”')
    if (sum(chosenPieces.map(({ count }) => count)) === pieces) throw new Refusal(4505, '至少拆成2个包裹，请留下一部分商品')
    this.add({ pieces: chosenPieces })
  }

  assertPackageCount(packages: number) {
    const pieces = sum(this.order.items.map(countOf))
    const max = Math.min(maxPackages, pieces)
    if (pieces < 2) throw new Refusal(4502, '只有1件商品，无法平均拆单')
    if (!(packages >= 2)) throw new Refusal(1, '拆单单数最少为2')
    if (packages > max) throw new Refusal(4502, `最多可拆成${max}个包裹`)
  }

  /** Divides the pieces evenly among packages. */
  splitEvenly(packages: number) {
    if (this.isEven && this.packages.length === packages) return
    if (this.packages.length) throw new Refusal(4503, '请先解除已绑定的包裹')
    this.assertPackageCount(packages)
    const all = this.remaining.flatMap(({ item, count }) => Array.from({ length: count }, () => item))
    for (let index = 0; index < packages; index++) {
      const dealt = all.filter((_, turn) => turn % packages === index)
      this.add({ pieces: [...new Set(dealt)].map((item) => ({ item, count: dealt.filter((one) => one === item).length })) })
    }
    this.isEven = true
  }

  private cutsOf = (item: OrderItem) => this.packages.flatMap(({ cut, pieces }) => (cut && pieces[0]?.item === item ? cut : []))

  worthOf(item: OrderItem) {
    const cutPrice = sum(this.cutsOf(item).map((cut) => cut.price))
    return { whole: item.price, taken: cutPrice, left: item.price - cutPrice }
  }

  /** Further parts are cut from the same piece. */
  cut(item: OrderItem, cut: Cut) {
    // Uploaded pictures have unique names, so a repeated name means that the shopper has changed the same part.
    const same = this.packages.find(
      ({ pieces, ...one }) => pieces[0]?.item === item && one.cut?.images.some((image) => cut.images.includes(image)),
    )
    const priceLeft = this.worthOf(item).left + (same?.cut?.price ?? 0)
    if (!(cut.price >= 1 && cut.price < priceLeft)) throw new Refusal(4504, '价格不能超过剩余可分配价格')
    if (same) {
      same.cut = cut
      return
    }
    const index = this.packages.findIndex(({ isRest, pieces }) => isRest && pieces[0]?.item === item)
    if (index < 0 && !this.remainingOf(item)) throw new Refusal(4501, tooMany)
    const pieces = [{ item, count: 1 }]
    if (index >= 0) return this.add({ pieces, cut }, index)
    this.add({ pieces, cut })
    this.add({ pieces, isRest: true })
  }

  /** If the package has a part of a piece, all parts of that piece are joined again. */
  remove(id?: string) {
    const removed = this.packages.find((one) => one.id === id)
    const isPart = ({ cut, isRest }: Package) => Boolean(cut || isRest)
    const belongs = (one: Package) =>
      one === removed || (removed && isPart(removed) && isPart(one) && one.pieces[0]?.item === removed.pieces[0]?.item)
    this.packages = this.packages.filter((one) => !belongs(one))
    if (!this.packages.length) this.isEven = false
  }

  clear() {
    this.packages = []
    this.isEven = false
  }

  get outcome(): Omit<Package, 'id'>[] {
    const { packages, remaining } = this
    return packages.length && remaining.length ? [...packages, { pieces: remaining }] : packages
  }

  get yen() {
    return sum(this.outcome.map(({ cut }) => (cut ? price.cut : price.usual)))
  }

  markPaid() {
    const { packages, remaining } = this
    if (packages.length && remaining.length) this.add({ pieces: remaining })
    this.isPaid = true
  }
}

const tooMany = '数量超过剩余件数'

const plans = memoized((order: Order) => ({ current: new SplitPlan(order), grams: gramsOf(order) }))

/** The plan is reset when the order's weight changes. */
export function splitPlanOf(order: Order) {
  const entry = plans(order)
  const grams = gramsOf(order)
  if (entry.grams !== grams && !entry.current.isPaid) Object.assign(entry, { current: new SplitPlan(order), grams })
  return entry.current
}
