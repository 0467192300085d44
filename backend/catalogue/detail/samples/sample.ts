import type { GoodsDescription } from '../../../../src/api/goods/description.ts'
import type { GoodsModel } from '../../../../src/api/goods/model.ts'
import type { Sent } from '../../../family.ts'
import type { AuctionPlan } from '../../auctions.ts'
import type { Goods } from '../../goods.ts'

/** What a page of goods is answered, under the names that the app reads. */
export type GoodsReply = Sent<GoodsModel>
type Part = Record<string, unknown>

/** One kind of goods, or one state that a goods can be in: what its page says beside what every page does. */
export interface Sample {
  name: string
  /** Which goods of the catalogue may stand for it. */
  fits: (goods: Goods) => boolean
  /** Puts it up for auction, on a site that has few. */
  auction?: (goods: Goods) => AuctionPlan
  hasFeeInPrice?: boolean
  hasOpenShipping?: boolean
  step?: number
  detail?: (goods: Goods) => GoodsReply
  /** What of that is translated. */
  inChinese?: (goods: Goods) => Sent<GoodsDescription>
  /** How the AI host translates its long text, which is another than usual. */
  textInChinese?: (goods: Goods) => string
  /** The other colours and sizes of the goods are of that kind, too. */
  holdsForVariants?: boolean
  /** The page of such goods doesn't open. */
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
