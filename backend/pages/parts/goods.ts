import { type Goods, goods } from '../../catalogue/goods.ts'
import { goodsRecord } from '../../catalogue/records.ts'

/** Goods as cards carry them. */
export const cardGoods = (item: Goods) => {
  const { discount, ...record } = goodsRecord(item, { inChinese: true })
  return { ...record, discount: discount && String(Number.parseFloat(discount)) }
}

/** The first goods on sale that fit, of different products. */
export function goodsWhere(fits: (item: Goods) => boolean, count: number) {
  const shown = new Set<Goods['item']>()
  const found = goods.filter((item) => item.stock > 0 && !shown.has(item.item) && fits(item) && shown.add(item.item))
  return found.slice(0, count).map(cardGoods)
}

/** Goods of a department, such as "动漫周边". */
export const goodsOf = (department: string, count: number) =>
  goodsWhere(({ kind }) => kind.department.nameZh === department, count)

/** An editor's choice: for each text the first goods whose Chinese name has it. */
export const goodsNamed = (...texts: string[]) => texts.flatMap((text) => goodsWhere(({ nameZh }) => nameZh.includes(text), 1))
