import type { Ground } from '../../pictures/grounds.ts'
import { photoUrl } from '../../pictures/urls.ts'
import { type Goods, goodsOfSite } from '../goods.ts'
import { type Department, departments, type Kind, type Product } from '../kinds/index.ts'

/** A department or kind as a category. Departments have ids from 1, and the kinds of the first one 101, 102 and so on. */
export interface Category {
  id: number
  name: string
  nameZh: string
  picture: string
  children: Category[]
}

/** In turn, so that neighbours in a row of icons differ. */
const backgrounds: Ground[] = ['sky', 'blush', 'mint', 'sand']

const category = (
  { name, nameZh }: Kind | Department,
  id: number,
  [first]: Product[] = [],
  children: Category[] = [],
): Category => ({
  id,
  name,
  nameZh,
  picture: photoUrl(`${first?.thing}-${backgrounds[id % backgrounds.length]}`, 160),
  children,
})

export const categories = departments.map((department, index) => {
  const children = department.kinds.map((kind, place) => category(kind, (index + 1) * 100 + place + 1, kind.products))
  return category(department, index + 1, department.kinds[0]?.products, children)
})

const categoryIdOf = ({ kind }: Goods) =>
  (departments.indexOf(kind.department) + 1) * 100 + kind.department.kinds.indexOf(kind) + 1

/** 0: all items. */
export const isInCategory = (goods: Goods, id: number) =>
  !id || categoryIdOf(goods) === id || Math.floor(categoryIdOf(goods) / 100) === id

export function categoriesOfSite(siteId: string) {
  const held = new Set(goodsOfSite(siteId).map(categoryIdOf))
  return categories
    .map((category) => ({ ...category, children: category.children.filter(({ id }) => held.has(id)) }))
    .filter(({ children }) => children.length > 0)
}
