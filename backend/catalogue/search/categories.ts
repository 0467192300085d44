import { type Goods, goodsOfSite } from '../goods.ts'
import { type Department, departments, type Kind } from '../kinds/index.ts'

/** Categories as the sites number them: departments from 1, their kinds as 101, 102 ... */
export interface Category {
  id: number
  name: string
  nameZh: string
  picture: string
  children: Category[]
}

const kindCategory = (kind: Kind, id: number): Category => ({
  id,
  name: kind.name,
  nameZh: kind.nameZh,
  picture: `/picture/${kind.products[0]?.thing}-studio.webp?w=160`,
  children: [],
})

const departmentCategory = (department: Department, index: number): Category => ({
  id: index + 1,
  name: department.name,
  nameZh: department.nameZh,
  picture: `/picture/${department.picture}-studio.webp?w=160`,
  children: department.kinds.map((kind, place) => kindCategory(kind, (index + 1) * 100 + place + 1)),
})

export const categories = departments.map(departmentCategory)

/** The id of the category to which a goods belongs. Without its last two digits it is that of the department. */
const categoryIdOf = ({ kind }: Goods) =>
  (departments.indexOf(kind.department) + 1) * 100 + kind.department.kinds.indexOf(kind) + 1

/** Whether a goods belongs to a category, or to one below it. The category 0 stands for all goods. */
export const isInCategory = (goods: Goods, id: number) =>
  !id || categoryIdOf(goods) === id || Math.floor(categoryIdOf(goods) / 100) === id

/** The categories in which a site has something on sale. */
export function categoriesOfSite(siteId: string) {
  const held = new Set(goodsOfSite(siteId).map(categoryIdOf))
  return categories
    .map((category) => ({ ...category, children: category.children.filter(({ id }) => held.has(id)) }))
    .filter(({ children }) => children.length > 0)
}
