import { auctionRound, isAuction } from '../../catalogue/auctions.ts'
import { type Goods, goods, isVisible } from '../../catalogue/goods.ts'
import type { Department } from '../../catalogue/kinds/index.ts'
import { branchesLink, goodsRecord } from '../../catalogue/records.ts'
import { hasBranches } from '../../catalogue/search/foundRecord.ts'
import { day, now } from '../../catalogue/time.ts'

export const cardGoods = (item: Goods) => {
  const { discount, ...record } = goodsRecord(item, { inChinese: true })
  const action = hasBranches(item) ? branchesLink(item) : record.action
  return { ...record, action, discount: discount && String(Number.parseFloat(discount)) }
}

export function goodsWhere(fits: (item: Goods) => boolean, count: number) {
  const shownProducts = new Set<Goods['product']>()
  const found = goods.filter(
    (item) => !shownProducts.has(item.product) && fits(item) && isVisible(item) && shownProducts.add(item.product),
  )
  return found.slice(0, count).map(cardGoods)
}

export const goodsOf = (department: Department['nameZh'], count: number) =>
  goodsWhere(({ kind }) => kind.department.nameZh === department, count)

export const goodsNamed = (...texts: string[]) => texts.flatMap((text) => goodsWhere(({ nameZh }) => nameZh.includes(text), 1))

/** In yen. A first order is easier with things below it. */
export const smallPrice = 3000

export function endsSoon(item: Goods) {
  if (!isAuction(item)) return false
  const { endsAt, hasEnded } = auctionRound(item)
  return !hasEnded && endsAt - now() < day
}

/** Picks goods for one page, so that no two of them look alike. */
export function picker() {
  const shownThings = new Set<string>()
  const pick = (count: number, fits: (item: Goods) => boolean) => {
    const picked: Goods[] = []
    for (const item of goods) {
      const { thing } = item.product
      if (picked.length === count) break
      if (shownThings.has(thing) || !fits(item) || !isVisible(item)) continue
      shownThings.add(thing)
      picked.push(item)
    }
    return picked.map(cardGoods)
  }
  const named = (...texts: string[]) => texts.flatMap((text) => pick(1, ({ nameZh }) => nameZh.includes(text)))
  return { pick, named }
}
export type Picker = ReturnType<typeof picker>
