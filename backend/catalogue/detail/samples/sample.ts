import type { GoodsDescription } from '../../../../src/api/goods/description.ts'
import type { GoodsModel } from '../../../../src/api/goods/model.ts'
import type { Sent } from '../../../endpoint.ts'
import type { Goods } from '../../goods.ts'

/** The answer for the page of an item, with the fields that the app reads. */
export type GoodsReply = Sent<GoodsModel>
type Part = Record<string, unknown>

/** An example of a kind of goods, or of a state that an item can be in. `detail` is what its page has beside that of any other goods. */
export interface Sample {
  name: string
  /** Which goods of the catalogue can serve as this example. */
  fits: (goods: Goods) => boolean
  /** In what the example differs from the catalogue's item. */
  changes?: Partial<Goods> | ((goods: Goods) => Partial<Goods>)
  detail?: (goods: Goods) => GoodsReply
  /** The Chinese translation of what `detail` adds. */
  inChinese?: (goods: Goods) => Sent<GoodsDescription>
  /** The AI host's translation of the long text, where the example has one of its own. */
  textInChinese?: (goods: Goods) => string
  /** Whether the other colours and sizes of the goods are examples of the same. */
  holdsForVariants?: boolean
  /** The refusal with which the back end answers instead of the goods' page. */
  refusal?: { code: number; message: string; data?: (goods: Goods) => Part }
}

export const onSite =
  (...siteIds: string[]) =>
  ({ siteId, stock }: Goods) =>
    siteIds.includes(siteId) && stock > 0

const isPart = (value: unknown): value is Part => typeof value === 'object' && value !== null && !Array.isArray(value)

/** The first record with the changes of the second, also within its parts. */
export function merged<Whole extends object>(record: Whole, changes: Whole): Whole {
  const both = { ...record } as Part
  for (const [name, change] of Object.entries(changes)) {
    const old = both[name]
    both[name] = isPart(old) && isPart(change) ? merged(old, change) : change
  }
  return both as Whole
}
