import { departments } from '../kinds/index.ts'
import { hotWords } from './hotWords.ts'
import { knownNames } from './thesaurus.ts'

const kinds = departments.flatMap((department) => department.kinds)
const itemWords = kinds.flatMap(({ items }) => items.map(({ nameZh }) => nameZh.split(' ').slice(0, 2).join(' ')))
const all = [
  ...new Set([...hotWords, ...knownNames, ...kinds.map(({ nameZh }) => nameZh), ...itemWords, ...kinds.map(({ name }) => name)]),
]

/** How many words a shopper can choose from. */
const most = 10

/** What shoppers may be about to type: the words that begin as theirs do, then those that hold them, the shortest first. */
export function suggestionsFor(typed: string) {
  const text = typed.trim().toLowerCase()
  const placed = all.map((word) => ({ word, place: word.toLowerCase().indexOf(text) })).filter(({ place }) => text && place >= 0)
  return placed
    .sort((a, b) => Number(a.place > 0) - Number(b.place > 0) || a.word.length - b.word.length)
    .slice(0, most)
    .map(({ word }) => word)
}
