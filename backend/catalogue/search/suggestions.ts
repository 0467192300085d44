import { knownNames } from './dictionary.ts'
import { hotWords } from './hotWords.ts'
import { normalize } from './letters.ts'
import { kinds, products } from './texts.ts'

const productWords = products.map(({ nameZh }) => nameZh.split(' ').slice(0, 2).join(' '))
export const suggestedWords = [
  ...new Set([...hotWords, ...knownNames, ...kinds.flatMap(({ name, nameZh }) => [nameZh, name]), ...productWords]),
]
const all = suggestedWords.map((word) => ({ word, text: normalize(word) })).sort((a, b) => a.word.length - b.word.length)

/** Completes what a shopper has typed, by up to ten words: first those that begin with it, then those that contain it. */
export function suggestionsFor(input: string) {
  const beginning = normalize(input)
  const found = [...all.filter(({ text }) => text.startsWith(beginning)), ...all.filter(({ text }) => text.includes(beginning))]
  return beginning ? [...new Set(found)].slice(0, 10).map(({ word }) => word) : []
}
