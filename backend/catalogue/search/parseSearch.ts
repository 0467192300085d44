import { isInTitles, listedWords, mentions, priceRange, type Word, wordFor } from './dictionary.ts'
import { normalize } from './letters.ts'
import { textPattern, texts } from './texts.ts'

/** The longest known name at the end of a text. What stands before another name may be any word that names mention. */
function findNameAtEnd(text: string, isLast: boolean) {
  for (let start = 0; start < text.length; start++) {
    const end = text.slice(start)
    if (listedWords.has(end)) return end
    if (isLast ? isInTitles(end) : end.length > 1 && texts.includes(end)) return end
  }
  return undefined
}

/** What follows an unknown word is unknown, too, except for longer words of the tables: 剃须刀 isn't 刀, but 芭比娃娃 are 娃娃. */
function joinUnknown(unknown: string, names: string[]): string[] {
  const [next, ...others] = names
  if (!next) return [unknown]
  const isClear = unknown.length > 1 && next.length > 1 && listedWords.has(next)
  return isClear ? [unknown, ...names] : joinUnknown(unknown + next, others)
}

/** Splits a typed word from its end into the longest known ones, since Chinese and Japanese name the thing last: 红色|连衣裙. */
function splitWord(text: string) {
  if (listedWords.has(text) || isInTitles(text) || /^[a-z]+$|\d/.test(text)) return [text]
  const names: string[] = []
  let rest = text
  while (rest) {
    const name = findNameAtEnd(rest, !names.length)
    if (!name) return joinUnknown(rest, names)
    names.unshift(name)
    rest = rest.slice(0, -name.length)
  }
  return names
}

/** Only the last thing in a typed word is wanted: 相机包 are bags. */
function parseWord(text: string) {
  const words = splitWord(text).flatMap((name) => wordFor(name) ?? [])
  const last = words.findLast(({ role }) => role === 'thing')
  return words.map((word) => (last && word !== last && word.role === 'thing' ? { ...word, role: 'detail' as const } : word))
}

/** Typed words: a number with what it counts (10包 are no bags), a letter with its noun (T恤), Latin words, and all others. */
const typedWord = /全?\d+(?![英周年元])\p{Script=Han}(?!\p{L}(?!\p{L}))|(?<![a-z\d])[a-z]\p{Script=Han}+|[a-z\d.]+|[^a-z\d. ]+/u
const typedParts = new RegExp(`${priceRange.source}|${typedWord.source}`, 'gu')

/** Reads the first 120 letters of a search, since long pasted texts would take too much time. */
function parseWords(typed: string): Word[] {
  const text = normalize(typed.slice(0, 120).replace(/(?<=(?:under|below|than|up to) \D?)\d+$|\d+(?=以[内下])/i, '$&元'))
  // A copied part of a name means that product.
  if (text.includes(' ') && texts.includes(` ${textPattern(text).trimStart()}`))
    return [{ role: 'word', is: mentions(text), fits: mentions(text) }]
  const parts = text.match(typedParts) ?? []
  const words: Word[] = []
  while (parts.length) {
    // A name can have spaces: snow peak, 牛 仔 裤.
    const count = [4, 3, 2].find((count) => count <= parts.length && listedWords.has(parts.slice(0, count).join(''))) ?? 1
    words.push(...parseWord(parts.splice(0, count).join('')))
  }
  return words
}

let last = { typed: '', words: parseWords('') }
/** Remembers the last search, since filters ask for the same words with each item. */
export function parseSearch(text: string) {
  if (last.typed !== text) last = { typed: text, words: parseWords(text) }
  return last.words
}
