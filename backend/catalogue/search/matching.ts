import type { Goods } from '../goods.ts'
import { isMeant } from './called.ts'
import { lettersOf, plain, spaced } from './letters.ts'
import { understand } from './thesaurus.ts'

const texts = new WeakMap<Goods, string>()
/** The names of a goods and of its kind in plain letters. */
function textOf(goods: Goods) {
  const known = texts.get(goods)
  if (known) return known
  const { name, nameZh, kind } = goods
  const made = spaced(` ${plain([name, nameZh, kind.name, kind.nameZh].join(' '))} `)
  texts.set(goods, made)
  return made
}

/** Letters that say much by themselves, such as the one for red. */
const telling = /[黑白红蓝绿粉灰棕紫黄金银男女]/

/** The parts of a word by which goods are sorted that don't have all of it: Latin words, numbers, katakana, and other letters in pairs. */
function piecesOf(word: string) {
  const letters = lettersOf(word)
  const pairs = letters.map((letter, place) => letter + (letters[place + 1] ?? ''))
  return [
    ...letters.filter((letter) => letter.length > 1 || telling.test(letter)),
    ...pairs.filter((pair) => pair.length === 2),
  ].map(spaced)
}

/** Reads a search. Answers a function that tells whether a goods is what it is about, and one that tells how many of the other words it has. */
function reading(words: string) {
  const { text, thing, subject, words: said } = understand(words)
  const rest = thing ? text.replace(thing.name, ' ') : said.length ? text : ''
  const typed = rest.split(' ').flatMap((word) => (word ? [{ word: spaced(word), pieces: piecesOf(word) }] : []))
  // Nobody has every model that a maker has made.
  const asked = said.some((word) => !/\d/.test(word)) ? said.filter((word) => !/\d/.test(word)) : said
  const has = (goods: Goods, word: string) => textOf(goods).includes(word)
  const hasSubject = (goods: Goods) => !!subject && (has(goods, spaced(subject.plainName)) || isMeant(goods, subject.meaning))
  return {
    isWanted(goods: Goods) {
      if (thing) return isMeant(goods, thing.meaning)
      return subject ? hasSubject(goods) : asked.every((word) => has(goods, spaced(word)))
    },
    score(goods: Goods) {
      const isCopied = text.includes(' ') && [goods.name, goods.nameZh].some((name) => plain(name) === text)
      const shares = typed.map(({ word, pieces }) =>
        has(goods, word) ? 1 : pieces.filter((piece) => has(goods, piece)).length / (pieces.length || 1),
      )
      return shares.reduce((sum, share) => sum + share, Number(hasSubject(goods)) + Number(isCopied))
    },
  }
}

let last = { words: '', ...reading('') }
/** Whether a search would find a goods. */
export function isAbout(goods: Goods, words: string) {
  // Filters ask for the same words with each goods.
  if (last.words !== words) last = { words, ...reading(words) }
  return last.isWanted(goods)
}

/** The goods that a search is about, in groups: first those that have most of its words. */
export function bestMatches(all: Goods[], words: string) {
  const { isWanted, score } = reading(words)
  const groups = new Map<string, Goods[]>()
  for (const goods of all.filter(isWanted)) {
    const group = score(goods).toFixed(2)
    groups.set(group, groups.get(group) ?? [])
    groups.get(group)?.push(goods)
  }
  return [...groups].sort(([a], [b]) => Number(b) - Number(a)).map(([, goods]) => goods)
}
