import { brands } from '../generators/brands.ts'
import { asNew, type Condition, colourNames, keywords, marks, usedConditions } from '../generators/wording.ts'
import { departments, type Kind } from '../kinds/index.ts'
import { plain, simplify } from './letters.ts'
import { amount, names } from './names.ts'
import { isSlipOf, spoken } from './sound.ts'

export interface Named {
  kind: Kind
  name: string
  nameZh: string
  /** Products have none. */
  condition?: Condition
}

export const kinds = departments.flatMap((department) => department.kinds)
export const products = kinds.flatMap((kind) => kind.products.map((product) => ({ ...product, kind })))

/** Removes accessories from a text: 附琴弓, 附 50mm 镜头, ケース付き. */
const withoutExtras = (text: string) => text.replace(/(?<!\S)(?:[附带含][ -~]*\S+|\S+付き?)(?!\S)/g, ' ')

const texts = new WeakMap<Named, string>()
function textOf(item: Named) {
  const text = texts.get(item) ?? ` ${plain(withoutExtras(`${item.nameZh} ${item.name} ${item.condition?.nameZh ?? ''}`))} `
  texts.set(item, text)
  return text
}

/** Names of kinds and departments, and words of items' names. An item needs only one of them to be meant. */
type Meaning = readonly string[]
const groups = new Map([
  ...departments.map((department) => [plain(department.nameZh), department.kinds] as const),
  ...kinds.map((kind): [string, Kind[]] => [plain(kind.nameZh), [kind]]),
])
export const isMeant = (item: Named, meaning: Meaning) =>
  meaning.some((name) => groups.get(name)?.includes(item.kind) ?? textOf(item).includes(name))

/** A name as `textOf` contains it, with spaces around single letters, Latin words and numbers. */
const inTexts = (name: string) =>
  groups.has(name) ? name : name.length < 2 ? ` ${name} ` : name.replace(/^(?=[a-z\d])|(?<=[a-z\d])$/g, ' ')

const catalogue = [
  ...[...groups.keys(), ...products.map(textOf)],
  ...[
    ...products.flatMap(({ sizes }) => sizes),
    ...colourNames.flat(),
    ...[asNew, ...usedConditions].map(({ nameZh }) => nameZh),
  ].map((name) => ` ${plain(name)} `),
].join('|')

/**
 * The roles of words in a search. Words with the first role that occurs name the wanted thing, and all others describe it. A
 * `hint` names a thing vaguely, a `subject` is a maker or a story, and a `remark` fits any item.
 */
export const roles = ['thing', 'hint', 'subject', 'word', 'detail', 'remark'] as const

export interface Term {
  role: (typeof roles)[number]
  /** The word as names contain it, also those of other things: 咖啡 in 咖啡店特辑. */
  own: string
  /** Names of the items that are exactly what the word says. */
  exact: Meaning
  /** Names of similar items, if nothing on sale is what the word says. */
  similar: Meaning
  ja?: string
}

/** Without `exact`, a name means only itself. */
function termOf(role: Term['role'], written: string, exact?: Meaning, similar: Meaning = [], ja?: string): Term {
  const name = plain(written)
  const own = role === 'subject' ? ` ${name} ` : inTexts(name)
  const isJapanese = /[ぁ-ヶ]/.test(written) || simplify(written) !== written
  return { role, own, exact: exact ?? [own], similar, ja: isJapanese ? written : ja }
}

/** Names are found with any spaces or none: 牛 仔 裤, snowpeak. */
const keyOf = (name: string) => name.replaceAll(' ', '')
const lexicon = new Map<string, Term>()
const termFor = (name: string) => lexicon.get(keyOf(name)) ?? (amount.test(keyOf(name)) ? termOf('remark', name) : undefined)

/** Adds the meaning of names. A name of one letter can also end in 子: 裤, 裤子. */
function learn(role: Term['role'], called: readonly string[], ...more: [exact?: Meaning, similar?: Meaning, ja?: string]) {
  for (const name of called) {
    const term = termOf(role, name, ...more)
    lexicon.set(keyOf(plain(name)), term)
    if (name.length < 2) lexicon.set(`${plain(name)}子`, term)
  }
}

for (const [ja, zh] of [...marks, ...keywords]) learn('remark', [ja, zh])
for (const { names } of brands) {
  const exact = names.map((name) => ` ${plain(name)} `)
  learn('subject', names, exact, [], names[0])
}
for (const { name, nameZh } of products) learn('thing', [name, nameZh].map(withoutExtras), undefined, [], name)
for (const { name, nameZh } of [...departments, ...kinds])
  learn('thing', [nameZh, name], [plain(nameZh)], [], name.split('・')[0])

const listed = (text = '') => text.split(' ').flatMap((name) => (name ? [name.replaceAll('_', ' ')] : []))
const lines = roles.flatMap((role) =>
  Array.from((names[role] ?? '').matchAll(/^([^:~\n]*)([:~]?)(.*)$/gm), ([, meant, sign, called]) => ({
    role,
    sign,
    meant: listed(meant),
    called: listed(called),
  })),
)
for (const { role, sign, meant, called } of lines) {
  const ja = sign === ':' ? called.find((name) => termOf(role, name).ja) : undefined
  const newNames = meant.filter((name) => !termFor(plain(name)))
  learn(role, newNames, undefined, [], meant.length === 1 ? ja : undefined)
  const meaning = meant.map((name) => inTexts(plain(name)))
  const unknown = meaning.find((name) => !catalogue.includes(name))
  if (sign && unknown) throw new Error(`Searches can't lead to ${unknown}, since nothing on sale is called so`)
  const [exact, similar] = sign === '~' ? [undefined, meaning] : [meaning]
  learn(role, called, exact, similar, ja)
}

export const knownNames = lines
  .flatMap(({ meant, called }) => (meant.length ? [...meant, ...called] : []))
  .filter((name) => {
    const exact = termFor(plain(name))?.exact ?? []
    return products.some((product) => isMeant(product, exact))
  })

const sounds = Array.from(lexicon, ([name, term]) => ({ name, term, sound: spoken(name) })).sort(
  (a, b) => a.name.length - b.name.length,
)

/**
 * Finds the name that a word probably means: 皮卡丘 for 皮卡秋, 手表 for `shoubiao`, switch for `swich`, 照相机 for 照相. Short words and mere
 * homophones find nothing, since they have too many matches.
 */
function nameLike(word: string) {
  const typed = spoken(word)
  const isAlike = (name: string) => typed === word || [...word].some((letter) => name.includes(letter))
  if (word.length < 2 || typed.length < 4 || catalogue.includes(inTexts(word))) return undefined
  const found =
    sounds.find(({ name, sound }) => sound === typed && isAlike(name)) ??
    sounds.find(({ name }) => name.length > 4 && word.length > 4 && isSlipOf(word, name)) ??
    sounds.find(({ name }) => name.startsWith(word))
  return found?.term
}

/**
 * Finds the longest known name at the end of a text. Listed names come before other words of products' names. A single letter
 * counts only if the rest of its word is known, and as a thing only at the end of a word: 美白 isn't white, 茶几 isn't 茶.
 */
function nameAtEnd(text: string, isWordEnd = false): string | undefined {
  const ends = Array.from(text.matchAll(/(?<![a-z])[a-z]|(?<!\d)\d|[^a-z\d ]/g), ({ index }) => text.slice(index))
  const long = ends.filter((name) => name.length > 1)
  const letter = text.slice(-1)
  const role = termFor(letter)?.role
  return (
    long.find(termFor) ??
    long.find((name) => catalogue.includes(` ${inTexts(name).trimStart()}`)) ??
    (role && (role !== 'thing' || isWordEnd) && !endsUnknown(text.slice(0, -1)) ? letter : undefined)
  )
}

/** Whether the last letters of a text belong to a word without a known name. */
const endsUnknown = (text: string): boolean => /\S$/.test(text) && !nameAtEnd(text)

function unknownAtEnd(text: string) {
  let rest = text.replace(/(?:[a-z]+|\d+|.)$/u, '')
  while (endsUnknown(rest)) rest = rest.slice(0, -1)
  return text.slice(rest.length)
}

/** The meaning of an unknown word's last letter: 棉鞋 are some kind of shoes. */
function hintIn(name: string) {
  const letter = termFor(name.slice(-1))
  return letter?.role === 'thing' ? termOf('hint', name, undefined, letter.exact) : undefined
}

/** A single Chinese letter can be a part of a name: 皮 means 真皮, 皮革 and 软皮. */
const wordOf = (name: string) =>
  termOf(/^\d+$/.test(name) ? 'detail' : 'word', name, /^\p{Script=Han}$/u.test(name) ? [name] : undefined)

/** Splits a search into terms. It begins at the end, since Chinese and Japanese name the thing last. */
function termsIn(text: string) {
  const terms: Term[] = []
  for (let rest = text; rest; rest = rest.trimEnd()) {
    const isWordEnd = !text.charAt(rest.length).trim()
    const known = nameAtEnd(rest, isWordEnd)
    const name = known ?? unknownAtEnd(rest)
    rest = rest.slice(0, -name.length)
    const isWholeWord = isWordEnd && !/\S$/.test(rest)
    const meant = known ? termFor(name) : (isWholeWord && nameLike(name)) || (isWordEnd && hintIn(name))
    if (known || isWholeWord || name.length > 1) terms.unshift(meant || wordOf(name))
  }
  return terms
}

/** Converts shoe sizes as the size charts do, to the nearest on sale: 37 is 23.5cm, and 42 is 26.5cm. */
const inCentimetres = (size: number) => (size < 40 ? (size + 10) / 2 : Math.floor(size / 1.5 - 1.5) + 0.5)

/** Reads a search: its first 120 letters, since long pasted texts would take too much time. */
function read(typed: string) {
  const words = typed.slice(0, 120).replace(/([34]\d) ?码/g, (_, size) => `${inCentimetres(Number(size))}cm`)
  const text = plain(withoutExtras(words)) || plain(words)
  if (termFor(text) || !text.includes(' ')) return termsIn(text)
  // A copied part of a name means that product, and several Latin words can spell one name.
  const spelled = /^[a-z ]+$/.test(text) ? nameLike(keyOf(text)) : undefined
  return catalogue.includes(inTexts(text)) ? [wordOf(text)] : spelled ? [spelled] : termsIn(text)
}

let last = { typed: '', terms: read('') }
/** Remembers the last search, since filters ask for the same words with each item. */
export function understand(typed: string) {
  if (last.typed !== typed) last = { typed, terms: read(typed) }
  return last.terms
}
