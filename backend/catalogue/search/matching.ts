import type { Goods } from '../goods.ts'
import { sum } from '../lists.ts'
import { roles } from './dictionary.ts'
import { parseSearch } from './parseSearch.ts'

/** The items of which every word is true. If the search is a copied name, items with that name come first. */
export function findMatches(all: Goods[], text: string) {
  if (!text.trim()) return [...all]
  const words = parseSearch(text)
  const things = words.filter(({ role }) => role === 'thing' || role === 'word')
  const isCalled = ({ name, nameZh }: Goods) => Number([name, nameZh].includes(text))
  return all
    .filter((item) => words.every(({ fits }) => fits(item)) && (things.length ? things : words).some(({ is }) => is(item)))
    .sort((a, b) => isCalled(b) - isCalled(a))
}

/** What people give, for searches that say only that it's a present: 礼物, 送爸爸. */
const presents = '毛绒玩偶 和果子 口金包 江户切子 钢笔 夫妻筷'

/** For a search without matches, similar items: what it names, with as many of its other words as possible. */
export function findNearMatches(all: Goods[], text: string) {
  const isPresent = /礼|送/.test(text) && !parseSearch(text).length
  const words = parseSearch(isPresent ? presents : text)
  const leading = roles.find((role) => words.some((word) => word.role === role))
  if (leading === 'unknown' || leading === 'detail') return []
  const leads = words.filter(({ role }) => role === leading)
  const found = all.filter((item) => leads.some(({ is, isLike }) => is(item) || isLike?.(item)))
  const score = (item: Goods) => sum(words.map(({ fits, isLike }) => Number(fits(item) || Boolean(isLike?.(item)))))
  const best = Math.max(...found.map(score))
  return found.filter((item) => score(item) === best)
}
