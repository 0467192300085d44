import { departments, type Kind, type Product } from '../kinds/index.ts'
import { plain, spaced } from './letters.ts'

/** A product, or an offer of one. */
interface Thing {
  kind: Kind
  product: Product
}

/** Names of kinds and of departments, and words from products' names. Whatever is called by one of them is meant. */
export type Meaning = readonly string[]

export const kinds = departments.flatMap((department) => department.kinds)
export const products = kinds.flatMap((kind) => kind.products.map((product): Thing => ({ kind, product })))

/** The kinds to which the name of a department or of a kind leads. */
export const groups = new Map([
  ...departments.map((department) => [plain(department.nameZh), department.kinds] as const),
  ...kinds.map((kind): [string, Kind[]] => [plain(kind.nameZh), [kind]]),
])

/** The parts of a name in plain letters, without those that say what comes with the product. */
export const partsOf = (name: string) =>
  plain(name)
    .split(' ')
    .filter((part) => !/^[附带]|付き?$/.test(part))

const known = new WeakMap<Product, string>()
/** A product's own names, as a search looks for words in them. */
export function namesOf(product: Product) {
  const names = known.get(product) ?? spaced(` ${partsOf(`${product.nameZh} ${product.name}`).join(' ')} `)
  known.set(product, names)
  return names
}

/** The meaning of a word that stands in the catalogue itself. */
export const itself = (name: string): Meaning => [groups.has(plain(name)) ? plain(name) : spaced(plain(name))]

export const isMeant = ({ kind, product }: Thing, meaning: Meaning) =>
  meaning.some((name) => groups.get(name)?.includes(kind) ?? namesOf(product).includes(name))
