import { type Goods, goods as onSale } from '../../goods.ts'
import { auctions } from './auctions.ts'
import { gone, restricted } from './restricted.ts'
import type { Sample } from './sample.ts'
import { special } from './special.ts'

interface SampleGoods<Name extends string = string> extends Sample<Name> {
  goods: Goods
}

const takenGoods = new Set<Goods>()

/** The search begins at the end of the catalogue, so that the first pages of lists stay ordinary. */
function findSample<Name extends string>(sample: Sample<Name>): SampleGoods<Name> {
  const goods = onSale.findLast((item) => !takenGoods.has(item) && sample.fits(item))
  if (!goods) throw new RangeError(`no item on sale can serve as the example: ${sample.name}`)
  takenGoods.add(goods)
  const changes = typeof sample.changes === 'function' ? sample.changes(goods) : (sample.changes ?? {})
  // A plain assignment fails for the stock and prices, which have only getters.
  Object.defineProperties(goods, Object.getOwnPropertyDescriptors(changes))
  return { ...sample, goods }
}

/** `vo://mall/card?page_id=every-goods` shows them all. */
export const sampleGroups = {
  特别的商品: special.map(findSample),
  竞拍: auctions.map(findSample),
  不能购买: restricted.map(findSample),
  打不开: gone.map(findSample),
}

const allSamples = Object.values(sampleGroups).flat()
const byPid = new Map(allSamples.map((sample) => [sample.goods.pid, sample]))
export function sampleOf({ pid, variantOf }: Goods) {
  const ofListing = variantOf && byPid.get(variantOf.pid)
  return byPid.get(pid) ?? (ofListing?.holdsForVariants ? ofListing : undefined)
}

export const buyModelOf = (goods: Goods) => sampleOf(goods)?.detail?.(goods).buy_model

export const isLive = (goods: Goods) => sampleOf(goods)?.name === '直播商品'

export type SampleName = (typeof allSamples)[number]['name']

export const sampleNamed = (name: SampleName) => (allSamples.find((sample) => sample.name === name) as SampleGoods).goods
