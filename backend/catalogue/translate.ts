import { remarkWordings } from './detail/remarks.ts'
import { allGoods } from './goods.ts'
import { departments } from './kinds/index.ts'
import { lazy } from './lists.ts'
import { parseSearch } from './search/parseSearch.ts'
import { kinds, products } from './search/texts.ts'
import { sellers } from './sellers.ts'

const dictionary = lazy(
  () =>
    new Map([
      ...remarkWordings,
      ...sellers.map(({ introduction, introductionZh }) => [introduction, introductionZh] as const),
      ...[departments, kinds, products, sellers, allGoods()].flat().map(({ name, nameZh }) => [name, nameZh] as const),
    ]),
)

/** Knows only the marketplace's own texts. Any other text stays as it is. */
export const toChinese = (text: string) => dictionary().get(text.trim()) ?? text

export function toJapanese(text: string) {
  // Two words may have the same translation: denim jeans.
  const words = [...new Set(parseSearch(text).map(({ ja }) => ja))]
  return !/[ぁ-ヶ]/.test(text) && words.every(Boolean) && words.join(' ') !== text ? words.join(' ') : undefined
}
