import { type Goods, goodsOfSite } from '../goods.ts'
import { type Department, departments, type Kind, type Product } from '../kinds/index.ts'

/** Categories as the sites number them: departments from 1, their kinds as 101, 102 ... */
export interface Category {
  id: number
  name: string
  nameZh: string
  picture: string
  children: Category[]
}

const category = (
  { name, nameZh }: Kind | Department,
  id: number,
  [first]: Product[] = [],
  children: Category[] = [],
): Category => ({
  id,
  name,
  nameZh,
  picture: `/picture/${first?.thing}-studio.webp?w=160`,
  children,
})

export const categories = departments.map((department, index) => {
  const children = department.kinds.map((kind, place) => category(kind, (index + 1) * 100 + place + 1, kind.products))
  return category(department, index + 1, department.kinds[0]?.products, children)
})

/** The id of the category to which an item belongs. Without its last two digits it is that of the department. */
const categoryIdOf = ({ kind }: Goods) =>
  (departments.indexOf(kind.department) + 1) * 100 + kind.department.kinds.indexOf(kind) + 1

/** Whether an item belongs to a category, or to one below it. The category 0 stands for all goods. */
export const isInCategory = (goods: Goods, id: number) =>
  !id || categoryIdOf(goods) === id || Math.floor(categoryIdOf(goods) / 100) === id

/** The categories in which a site has something on sale. */
export function categoriesOfSite(siteId: string) {
  const held = new Set(goodsOfSite(siteId).map(categoryIdOf))
  return categories
    .map((category) => ({ ...category, children: category.children.filter(({ id }) => held.has(id)) }))
    .filter(({ children }) => children.length > 0)
}
