import { departments, type Item, type Kind } from '../kinds/index.ts'
import { plain, spaced } from './letters.ts'

/** An article, or an offer of one. */
interface Thing {
  kind: Kind
  item: Item
}

/** Names of kinds and of departments, and words from articles' names. Whatever is called by one of them is meant. */
export type Meaning = readonly string[]

export const kinds = departments.flatMap((department) => department.kinds)
export const articles = kinds.flatMap((kind) => kind.items.map((item): Thing => ({ kind, item })))

/** The kinds to which the name of a department or of a kind leads. */
export const groups = new Map([
  ...departments.map((department) => [plain(department.nameZh), department.kinds] as const),
  ...kinds.map((kind): [string, Kind[]] => [plain(kind.nameZh), [kind]]),
])

/** The parts of a name in plain letters, without those that say what comes with the article. */
export const partsOf = (name: string) =>
  plain(name)
    .split(' ')
    .filter((part) => !/^[附带]|付き?$/.test(part))

const known = new WeakMap<Item, string>()
/** An article's own names, as a search looks for words in them. */
export function namesOf(item: Item) {
  const names = known.get(item) ?? spaced(` ${partsOf(`${item.nameZh} ${item.name}`).join(' ')} `)
  known.set(item, names)
  return names
}

/** The meaning of a word that stands in the catalogue itself. */
export const itself = (name: string): Meaning => [groups.has(plain(name)) ? plain(name) : spaced(plain(name))]

export const isMeant = ({ kind, item }: Thing, meaning: Meaning) =>
  meaning.some((name) => groups.get(name)?.includes(kind) ?? namesOf(item).includes(name))
