import type { Goods } from '../goods.ts'
import { roles, type Word } from './dictionary.ts'
import { parseSearch } from './parseSearch.ts'

/** The items of which every word is true. If the search is a copied name, items with that name come first. */
export function findMatches(all: Goods[], text: string) {
  if (!text.trim()) return [...all]
  const words = parseSearch(text)
  const things = words.filter(({ role }) => role === 'thing' || role === 'word')
  const wanted = things.length ? things : words
  const found = all.filter((item) => words.every(({ fits }) => fits(item)) && wanted.some(({ is }) => is(item)))
  const isCalledSo = ({ name, nameZh }: Goods) => name === text || nameZh === text
  return [...found.filter(isCalledSo), ...found.filter((item) => !isCalledSo(item))]
}

/** What people give, for searches that say only that it's a present: 礼物, 送爸爸. */
const presents = '毛绒玩偶 和果子 口金包 江户切子 钢笔 夫妻筷'

const isSimilar = (item: Goods, { is, isLike }: Word) => is(item) || isLike?.(item)
const countFitting = (item: Goods, words: Word[]) => words.filter(({ fits, isLike }) => fits(item) || isLike?.(item)).length

/** For a search without matches, similar items: what it names, with as many of its other words as possible. */
export function findNearMatches(all: Goods[], text: string) {
  const isPresent = /礼|送/.test(text) && !parseSearch(text).length
  const words = parseSearch(isPresent ? presents : text)
  const leadingRole = roles.find((role) => words.some((word) => word.role === role))
  if (leadingRole === 'unknown' || leadingRole === 'detail') return []
  const leadingWords = words.filter(({ role }) => role === leadingRole)
  const similar = all.filter((item) => leadingWords.some((word) => isSimilar(item, word)))
  const most = Math.max(...similar.map((item) => countFitting(item, words)))
  return similar.filter((item) => countFitting(item, words) === most)
}
