import { hotWords } from './hotWords.ts'
import { plain } from './letters.ts'
import { spoken } from './sound.ts'
import { kinds, knownNames, products } from './thesaurus.ts'

const productWords = products.map(({ nameZh }) => nameZh.split(' ').slice(0, 2).join(' '))
export const suggestedWords = [
  ...new Set([...hotWords, ...knownNames, ...kinds.flatMap(({ name, nameZh }) => [nameZh, name]), ...productWords]),
]
const all = suggestedWords.map((word) => ({ word, text: plain(word), sound: spoken(plain(word)) }))

/** The number of words to choose from. */
const most = 10

/**
 * Completes what a shopper has typed: first with words that begin with it, then with those that contain it, the shortest first.
 * If there are none, it returns words that sound alike.
 */
export function suggestionsFor(typed: string) {
  const text = plain(typed)
  if (!text) return []
  const placed = all.map(({ word, text: name }) => ({ word, place: name.indexOf(text) })).filter(({ place }) => place >= 0)
  const alike = all.filter(({ sound }) => sound.startsWith(spoken(text))).map(({ word }) => ({ word, place: 0 }))
  return (placed.length ? placed : alike)
    .sort((a, b) => Number(a.place > 0) - Number(b.place > 0) || a.word.length - b.word.length)
    .slice(0, most)
    .map(({ word }) => word)
}
