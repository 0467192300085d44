import { type Goods, goods, isOnShow } from '../../catalogue/goods.ts'
import { branchesLink, goodsRecord } from '../../catalogue/records.ts'
import { hasBranches } from '../../catalogue/search/foundRecord.ts'

/** Goods as cards carry them. */
export const cardGoods = (item: Goods) => {
  const { discount, ...record } = goodsRecord(item, { inChinese: true })
  const action = hasBranches(item) ? branchesLink(item) : record.action
  return { ...record, action, discount: discount && String(Number.parseFloat(discount)) }
}

/** The first goods on sale that fit, of different products. */
export function goodsWhere(fits: (item: Goods) => boolean, count: number) {
  const shown = new Set<Goods['item']>()
  const found = goods.filter((item) => !shown.has(item.item) && fits(item) && isOnShow(item) && shown.add(item.item))
  return found.slice(0, count).map(cardGoods)
}

/** Goods of a department, such as "动漫周边". */
export const goodsOf = (department: string, count: number) =>
  goodsWhere(({ kind }) => kind.department.nameZh === department, count)

/** An editor's choice: for each text the first goods whose Chinese name has it. */
export const goodsNamed = (...texts: string[]) => texts.flatMap((text) => goodsWhere(({ nameZh }) => nameZh.includes(text), 1))

/** Picks goods from the market so that no two on the page show the same thing. */
export function picker() {
  const shown = new Set<string>()
  const pick = (count: number, fits: (item: Goods) => boolean) => {
    const picked: Goods[] = []
    for (const item of goods) {
      const thing = item.item.pictures[0]?.split('-')[0] ?? ''
      if (picked.length === count) break
      if (shown.has(thing) || !fits(item) || !isOnShow(item)) continue
      shown.add(thing)
      picked.push(item)
    }
    return picked.map(cardGoods)
  }
  /** An editor's choice: for each text a goods that has it in its name. */
  const named = (...texts: string[]) => texts.flatMap((text) => pick(1, ({ nameZh }) => nameZh.includes(text)))
  return { pick, named }
}
export type Picker = ReturnType<typeof picker>
