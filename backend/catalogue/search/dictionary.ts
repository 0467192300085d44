import { brands, hasBrand } from '../generators/brands.ts'
import { keywords, marks } from '../generators/wording.ts'
import { departments, type Kind } from '../kinds/index.ts'
import { exchangeRate } from '../prices/money.ts'
import { normalize, simplify } from './letters.ts'
import { kinds, type Named, products, textOf, textPattern, titleOf, titles } from './texts.ts'
import { details, makers, remarks, things } from './words.ts'

type Test = (item: Named) => boolean
/** The first of these that occurs in a search decides which items are similar. A `word` occurs only in names. */
export const roles = ['thing', 'maker', 'word', 'unknown', 'detail'] as const

export interface Word {
  role: (typeof roles)[number]
  /** Whether an item is what the word says. */
  is: Test
  /** Whether the word is true of an item at all: 咖啡 describes 咖啡店特辑. */
  fits: Test
  /** Whether an item is similar to what the word says, which isn't on sale. */
  isLike?: Test
  ja?: string
}

const never = () => false
export const mentions = (name: string): Test => {
  const text = textPattern(name)
  return (item) => text.length > 1 && textOf(item).includes(text)
}

const groups = new Map([
  ...departments.map((department) => [department.nameZh, department.kinds] as const),
  ...kinds.map((kind): [string, Kind[]] => [kind.nameZh, [kind]]),
])
/** Checks whether an item is of one of these kinds and departments, or has one of these words in its name. */
function isAnyOf(names: string[]): Test {
  const tests = names.map((name): Test => {
    const group = groups.get(name)
    const text = textPattern(name)
    return group ? ({ kind }) => group.includes(kind) : (item) => titleOf(item).includes(text)
  })
  return (item) => tests.some((test) => test(item))
}

/** The words of the tables, without spaces. Those that fit any item are `undefined`. */
export const listedWords = new Map<string, Word | undefined>()
const wordKey = (name: string) => normalize(name).replaceAll(' ', '')
const plural = (name: string) => `${name.replace(/([sx]|[cs]h)$/, '$1e')}s`
function addWords(names: readonly string[], word?: Omit<Word, 'fits'>) {
  // Also by another name: `matcha` fits 抹茶生巧克力.
  const tests = names.map(mentions)
  const isMentioned: Test = (item) => tests.some((test) => test(item))
  for (const name of names.flatMap((name) => [name, plural(name)])) {
    if (listedWords.has(wordKey(name))) continue
    // A detail has to be listed: 红豆 isn't red.
    listedWords.set(
      wordKey(name),
      word && { ...word, fits: (item) => word.is(item) || (word.role !== 'detail' && isMentioned(item)) },
    )
  }
}

const splitNames = (text = '') => text.split(/\s+/).flatMap((name) => (name ? [name.replaceAll('_', ' ')] : []))
const isJapanese = (name: string) => /[ぁ-ヶ]/.test(name) || simplify(name) !== name
/** Other names of things on sale. */
export const knownNames: string[] = []

function addTable(role: Word['role'], table: string) {
  for (const [, first, sign, second] of table.matchAll(/^([^:~\n]+)([:~]?)(.*)$/gm)) {
    const [meant, called] = [splitNames(first), splitNames(second)]
    const unknown = role !== 'detail' && sign && meant.find((name) => !products.some(isAnyOf([name])))
    if (unknown) throw new Error(`Searches can't lead to ${unknown}, since nothing on sale is called so`)
    if (sign === '~') {
      addWords(called, { role, is: never, isLike: isAnyOf(meant) })
      continue
    }
    const ja = called.find(isJapanese)
    addWords(called, { role, is: isAnyOf(meant), ja })
    // Kinds have a translation of their own.
    for (const name of meant)
      if (!groups.has(name)) addWords([name], { role, is: isAnyOf([name]), ja: meant.length > 1 ? undefined : ja })
    if (sign) knownNames.push(...called)
  }
}

// If several tables have a word, the first one counts.
addTable('thing', things)
addTable('maker', makers)
addTable('detail', details)
for (const { name, nameZh } of [...departments, ...kinds])
  addWords([nameZh, name], { role: 'thing', is: isAnyOf([nameZh]), ja: name.split('・')[0] })
for (const { id, names } of brands) addWords(names, { role: 'maker', is: (item) => hasBrand(item, [id]), ja: names[0] })
for (const [ja, zh] of [...marks, ...keywords]) addWords([ja, zh])
addWords(splitNames(remarks))

/** An English word, also without one of its vowels or doubled letters, since those are often wrong: `gitar`, `kimona`, `earing`. */
const spellingsOf = (name: string) =>
  /^[a-z]{5,}$/.test(name)
    ? [name, ...Array.from(name.matchAll(/[aeiou]|(.)(?=\1)/g), ({ index }) => name.slice(0, index) + name.slice(index + 1))]
    : []
const thingsBySpelling = new Map(
  [...listedWords].flatMap(([name, word]) =>
    word?.role === 'thing' ? spellingsOf(name).map((text) => [text, word] as const) : [],
  ),
)

/** How the names of things contain a word. Short ones count only at the end, since 啤酒 is no 啤酒杯. */
const titlePattern = (name: string) => textPattern(name) + (name.length > 3 || /[a-z\d]$/.test(name) ? '' : ' ')
export const isInTitles = (name: string) => name.length > 1 && titles.includes(titlePattern(name))

/** 500元, 1000-2000元, 300 rmb or 5000 yen. */
export const priceRange = /(?:(\d+)[ 到])?(\d+) ?(?:元|yuan|rmb|(日元|圆|yen|jpy))(?!以上)/

function priceWord(name: string): Word | undefined {
  const [, from = 0, to, isYen] = name.match(priceRange) ?? []
  if (!to) return undefined
  const rate = isYen ? 1 : exchangeRate
  const isInRange: Test = ({ price }) => price * rate >= Number(from) && price * rate <= Number(to)
  return { role: 'detail', is: isInRange, fits: isInRange }
}

function titleWord(name: string): Word | undefined {
  if (!isInTitles(name)) return undefined
  const text = titlePattern(name)
  return { role: /\d/.test(name) ? 'detail' : 'word', is: (item) => titleOf(item).includes(text), fits: mentions(name) }
}

function misspelledWord(name: string): Word | undefined {
  for (const spelling of spellingsOf(name)) {
    const thing = thingsBySpelling.get(spelling)
    if (thing) return { role: 'thing', is: never, fits: never, isLike: thing.isLike ?? thing.is }
  }
  return undefined
}

const unknownWord = (name: string): Word => ({ role: /\d/.test(name) ? 'detail' : 'unknown', is: never, fits: mentions(name) })

export function wordFor(name: string) {
  if (listedWords.has(name)) return listedWords.get(name)
  return priceWord(name) ?? titleWord(name) ?? misspelledWord(name) ?? unknownWord(name)
}
