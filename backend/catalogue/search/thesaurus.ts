import { brands } from '../generators/brands.ts'
import type { Department } from '../kinds/index.ts'
import { groups, isMeant, itself, kinds, type Meaning, namesOf, partsOf, products } from './called.ts'
import { lettersOf, plain, spaced } from './letters.ts'
import { makers, missing, qualities, remarks, stories, things } from './names.ts'
import { isSlipOf, spoken } from './sound.ts'

/** Reads lines such as `毛衣 : 针织衫 sweater`. */
const read = (lines: string) =>
  [...lines.matchAll(/^(.+) : (.+)$/gm)].map(([, before = '', after = '']) => {
    const meant = before.split(' ')
    const unknown = meant.find((name) => !products.some((product) => isMeant(product, itself(name))))
    if (unknown) throw new Error(`Searches can't lead to ${unknown}, since nothing on sale is called so`)
    return { meant, meaning: meant.flatMap(itself), names: after.split(' ').map((name) => name.replaceAll('_', ' ')) }
  })

/** Gives names a meaning, or else each its own. What is called by one letter is also called by it and 子: 裤 and 裤子. */
const called = (names: Iterable<string>, meaning?: Meaning) =>
  [...names]
    .flatMap((name) => (name.length > 1 ? [name] : [name, `${name}子`]))
    .map((name): [string, Meaning] => [plain(name), meaning ?? itself(name)])

const lines = read(things)
/** What each name of a thing means. What nobody sells means nothing. */
const meanings = new Map([
  ...kinds.flatMap(({ name, nameZh }) => called(name.split('・'), itself(nameZh))),
  ...called(groups.keys()),
  ...lines.flatMap(({ meant }) => called(meant)),
  ...lines.flatMap(({ meaning, names }) => called(names, meaning)),
  ...called(missing.trim().split(/\s+/), []),
])

/** What is left of a word as its first parts are taken away one by one. */
const endsOf = (parts: string[]) => parts.map((_, place) => parts.slice(place).join(''))
const segmenter = new Intl.Segmenter('zh', { granularity: 'word' })

const makerNames = new Set(brands.flatMap(({ names }) => names.map(plain)))
const isNoMaker = (part: string) => !makerNames.has(part)

/** What parts of products' names are called, 毛衣 of 麻花毛衣 among them, with the departments that have such products. */
const ownEnds = new Map<string, Set<Department>>()
for (const { kind, product } of products) {
  const wordsOf = (part: string) => Array.from(segmenter.segment(part), ({ segment }) => segment)
  // A single letter within a name belongs to the word before it: 定焦镜头 is no 焦镜头.
  const namesIn = (words: string[]) => endsOf(words).filter((_, place) => !place || (words[place] ?? '').length > 1)
  const ends = partsOf(product.nameZh)
    .filter((part) => isNoMaker(part) && !part.endsWith('色'))
    .flatMap((part) => namesIn(wordsOf(part)))
  for (const name of [...ends, ...partsOf(product.name).filter(isNoMaker)])
    if (/^(\p{Script=Han}.|[ぁ-ヶ]|[a-z]+\d)/u.test(name))
      ownEnds.set(name, (ownEnds.get(name) ?? new Set()).add(kind.department))
}

/** The longest name in which a word ends. What products of several departments have at their end says how they are, not what. */
function nameAtEnd(word: string) {
  const name = endsOf([...word]).find((end) => meanings.has(end) || ownEnds.has(end))
  return name && (meanings.has(name) || ownEnds.get(name)?.size === 1) ? name : undefined
}

/** The last name of a thing within a word, such as 手表 in 手表女. Names of one letter don't count there: 茶几 is no 茶. */
const nameWithin = (word: string) =>
  lettersOf(word)
    .flatMap((_, place, letters) => endsOf([...letters.slice(0, letters.length - place).join('')]))
    .find((part) => part.length > 1 && (meanings.has(part) || (part.length > 2 && ownEnds.get(part)?.size === 1)))

const copies = products.flatMap(({ product }) => [product.nameZh, product.name].map((name) => ({ product, name: plain(name) })))
/** The thing whose whole name a search is, or the product whose name somebody has copied: all of it, or some of its words. */
function wholeIn(text: string) {
  const meaning = meanings.get(text)
  if (meaning) return { name: text, meaning }
  const copy = copies.find(({ name }) => text.includes(name) || (text.includes(' ') && name.includes(text)))
  return copy && { name: copy.name, meaning: [namesOf(copy.product)] }
}

const qualityNames = new Set(qualities.trim().split(/\s+/).map(plain))
const isThing = (name?: string) => name !== undefined && !qualityNames.has(name)
/** What comes with a goods: 附琴弓, 含防尘袋. */
const isExtra = (word: string) => /^[附带含送]..|付き?$/.test(word)

/**
 * The thing that a search is about, as it is called there. In Chinese and Japanese that is the word in which the search ends:
 * 红色连衣裙, 二手包. Only words that name no thing come after it, such as 显瘦 and 纯棉.
 */
function thingIn(text: string) {
  const typed = text.split(' ').reverse()
  const telling = typed.filter((word) => isThing(word) && !isExtra(word))
  const words = telling.length ? telling : typed
  const ends = words.map(nameAtEnd).filter((name) => name !== undefined)
  const named = ends.filter((one) => meanings.has(one))
  const name = named.find(isThing) ?? words.map(nameWithin).find(isThing) ?? ends.find(isThing) ?? named[0] ?? ends[0]
  return name === undefined ? undefined : { name, meaning: meanings.get(name) ?? itself(name) }
}

/** Heroes, then makers and worlds, the longest names first. */
const subjects = [
  ...read(stories).map((line) => ({ ...line, isStory: true })),
  ...read(makers).map((line) => ({ ...line, isStory: false })),
  ...brands.map(({ names }) => ({ names, meaning: names.flatMap(itself), isStory: false })),
]
  .flatMap(({ names, meaning, isStory }) => names.map((name) => ({ name, plainName: plain(name), meaning, isStory })))
  .sort((a, b) => Number(b.isStory) - Number(a.isStory) || b.name.length - a.name.length)

/** All names by which shoppers find something, for suggestions to complete. */
export const knownNames = [...lines.flatMap(({ meant, names }) => [...meant, ...names]), ...subjects.map(({ name }) => name)]

/** How many pieces somebody wants: 10包, 全31卷, 一对. */
const amount = '全?(?:\\d[\\d-]*|[一二两三四五六七八九十])[个只件本册卷张枚片条支包袋盒瓶台套双足对点][装入]?'
/** What is said of any goods, such as 二手 and 女款. */
const remark = new RegExp(`${remarks.trim().split(/\s+/).join('|')}|(?:${amount}|(?<!少)[男女])(?= |$)`, 'g')

/** How many letters of a search are read. Names of goods are shorter, and whoever pastes a whole page shouldn't wait for it. */
const longest = 120

const sounds = knownNames.map((name) => ({ name: plain(name), sound: spoken(plain(name)) }))

/**
 * What somebody has meant to type: 皮卡丘 for 皮卡秋, 手表 for `shoubiao`, switch for `swich`. Short words are too like others, and so are those
 * that share only their sound.
 */
function meantBy(word: string) {
  const typed = spoken(word)
  if (typed.length < 4 || meanings.has(word)) return word
  const isAlike = (name: string) => typed === word || lettersOf(word).some((letter) => name.includes(letter))
  const same = sounds.find(({ name, sound }) => sound === typed && isAlike(name))
  const near = sounds.find(({ name }) => name.length > 4 && word.length > 4 && isSlipOf(word, name))
  return (same ?? near)?.name ?? word
}

/**
 * Reads a search in plain letters: the thing that it is about, the maker, the world or the hero that it names, and its words without
 * remarks.
 */
function partsOfSearch(text: string) {
  const subject = subjects.find(({ plainName }) => spaced(` ${text} `).includes(spaced(plainName)))
  const said = text.replace(remark, ' ').replace(/ +/g, ' ').trim()
  return {
    text,
    subject,
    thing: wholeIn(text) ?? thingIn(subject?.isStory ? said.replace(subject.plainName, ' ').trim() : said),
    words: said.split(' ').filter(Boolean),
  }
}

/** Reads a search. One that names nothing on sale is read as what somebody has meant to type. */
export function understand(typed: string) {
  const text = plain(typed).slice(0, longest)
  const asTyped = partsOfSearch(text)
  if (asTyped.thing ? asTyped.thing.meaning.length : asTyped.subject) return asTyped
  const whole = meantBy(text)
  const asMeant = partsOfSearch(whole === text ? text.split(' ').map(meantBy).join(' ') : whole)
  return asMeant.thing?.meaning.length || asMeant.subject ? asMeant : asTyped
}
