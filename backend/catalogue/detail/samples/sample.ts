import type { GoodsDescription } from '../../../../src/api/goods/description.ts'
import type { GoodsModel } from '../../../../src/api/goods/model.ts'
import type { JsonOf } from '../../../endpoint.ts'
import type { Goods } from '../../goods.ts'

export type GoodsResponse = JsonOf<GoodsModel>
type Part = Record<string, unknown>

export interface Sample<Name extends string = string> {
  name: Name
  fits: (goods: Goods) => boolean
  changes?: Partial<Goods> | ((goods: Goods) => Partial<Goods>)
  detail?: (goods: Goods) => GoodsResponse
  /** The Chinese translation of what `detail` adds. */
  inChinese?: (goods: Goods) => JsonOf<GoodsDescription>
  /** The AI host's translation of the long text, if the example has its own. */
  textInChinese?: (goods: Goods) => string
  holdsForVariants?: boolean
  refusal?: { code: number; message: string; data?: (goods: Goods) => Part }
}

/** Lets the compiler know the names of the samples. */
export const samples = <Name extends string>(list: Sample<Name>[]) => list

/**
 * Whether an item in stock on a site shows one of these things. If a sample says more than is true of everything that can be
 * bought there, it must name them.
 */
export const onSite =
  (site: string, ...things: string[]) =>
  ({ siteId, stock, product }: Goods) =>
    siteId === site && stock > 0 && (things.length ? things.includes(product.thing) : !product.facts.has('forbidden'))

const isPart = (value: unknown): value is Part => typeof value === 'object' && value !== null && !Array.isArray(value)

export function mergeRecords<Whole extends object>(record: Whole, changes: Whole): Whole {
  const both = { ...record } as Part
  for (const [name, change] of Object.entries(changes)) {
    const old = both[name]
    both[name] = isPart(old) && isPart(change) ? mergeRecords(old, change) : change
  }
  return both as Whole
}
