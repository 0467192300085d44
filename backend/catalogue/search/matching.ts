import type { Goods } from '../goods.ts'
import { marketWordFor } from './thesaurus.ts'

interface Texts {
  /** The names of the goods and of its kind. */
  own: string
  /** The names of the goods, of its kind and of its department. */
  wide: string
}

const texts = new WeakMap<Goods, Texts>()
function textsOf(item: Goods) {
  const { name, nameZh, kind } = item
  const known = texts.get(item)
  if (known) return known
  const own = [name, nameZh, kind.name, kind.nameZh].join(' ').toLowerCase()
  const made = { own, wide: `${own} ${kind.department.name} ${kind.department.nameZh}`.toLowerCase() }
  texts.set(item, made)
  return made
}

/** Writes full-width letters and capitals as plain ones, so that both are found. */
const plain = (words: string) => words.normalize('NFKC').toLowerCase().trim()

const wordsIn = (text: string) => plain(text).split(/\s+/).filter(Boolean)

/** Whether a goods has all of the words in its texts, or the words that the marketplace has for them. */
const hasAll = (item: Goods, words: string[], reach: keyof Texts = 'own') => {
  const text = textsOf(item)[reach]
  return words.every((word) => text.includes(word) || text.includes(marketWordFor(word) ?? word))
}

export const isAbout = (item: Goods, words: string) => hasAll(item, wordsIn(words))

/**
 * Cuts words into pieces, by which similar names are found. A new piece begins where the script changes, and longer pieces
 * are cut into pairs of letters.
 */
function piecesOf(words: string[]) {
  const runs = words.flatMap((word) => word.match(/[a-z\d.]+|[ァ-ヶー]+|[ぁ-ん]+|\p{Script=Han}+/gu) ?? [])
  return runs.flatMap((run) =>
    /^[a-z\d.]/.test(run) || run.length < 3
      ? [run]
      : Array.from({ length: run.length - 1 }, (_, place) => run.slice(place, place + 2)),
  )
}

/**
 * The goods that fit the words best: those with all of them or, if there is none, those that share most of the words' pieces, as
 * 复古胶片相机 does with 胶片相机.
 */
export function bestMatches(all: Goods[], text: string) {
  const words = wordsIn(text)
  const exact = all.filter((item) => hasAll(item, words))
  if (exact.length) return exact
  const near = all.filter((item) => hasAll(item, words, 'wide'))
  if (near.length) return near
  const pieces = piecesOf(words).filter((piece) => piece.length > 1)
  const scored = all.map((item) => ({ item, score: pieces.filter((piece) => hasAll(item, [piece])).length }))
  const best = Math.max(0, ...scored.map(({ score }) => score))
  // Goods that share less than a third of the search's pieces match by chance, so nothing is found.
  if (best * 3 < pieces.length) return []
  return scored.filter(({ score }) => score && score === best).map(({ item }) => item)
}
