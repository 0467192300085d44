import { remarkWordings } from './detail/remarks.ts'
import { allGoods, goods } from './goods.ts'
import { departments } from './kinds/index.ts'
import { understand } from './search/thesaurus.ts'
import { sellers } from './sellers.ts'

type Pair = readonly [ja: string, zh: string]

const things: Pair[] = departments.flatMap((department) => [
  [department.name, department.nameZh] as const,
  ...department.kinds.flatMap((kind) => [
    [kind.name, kind.nameZh] as const,
    ...kind.products.map((product) => [product.name, product.nameZh] as const),
  ]),
])
const dictionary = new Map<string, string>([
  ...things,
  ...remarkWordings,
  ...sellers.flatMap(({ name, nameZh, introduction, introductionZh }): Pair[] => [
    [name, nameZh],
    [introduction, introductionZh],
  ]),
  ...goods.map(({ name, nameZh }) => [name, nameZh] as const),
])

/** Translates the marketplace's own Japanese texts into Chinese. Any other text stays as it is. */
export function toChinese(text: string) {
  const known = dictionary.get(text.trim())
  if (known) return known
  // Most goods are known only once somebody searches.
  hidden ??= new Map(allGoods().map(({ name, nameZh }) => [name, nameZh]))
  return hidden.get(text.trim()) ?? text
}
let hidden: Map<string, string> | undefined

/** Translates the words of a search into Japanese, to show them: all of them, or none. */
export function toJapanese(text: string) {
  const words = understand(text).map(({ ja }) => ja)
  return words.every(Boolean) && words.join('') !== text ? words.join(' ') : undefined
}
