import type { Condition } from '../generators/wording.ts'
import { departments, type Kind } from '../kinds/index.ts'
import { normalize } from './letters.ts'
import { parts } from './words.ts'

/** Products have neither colour, size nor condition. */
export interface Named {
  kind: Kind
  product: Record<'name' | 'nameZh', string>
  name: string
  nameZh: string
  price: number
  colour?: readonly string[]
  size?: string
  condition?: Condition
}

export const kinds = departments.flatMap((department) => department.kinds)
export const products: Named[] = kinds.flatMap((kind) => kind.products.map((product) => ({ ...product, product, kind })))

/** Sets Latin words and numbers apart, so that 50 isn't found in 500: ` 富士 x 100 v `. */
const separateWords = (text: string) => ` ${normalize(text).replace(/[a-z]+|\d+(?:\.\d+)?/g, ' $& ')} `.replace(/ +/g, ' ')
/** How `texts` contain a name. */
export const textPattern = (name: string) => separateWords(name).replace(/^ (?![a-z\d])|(?<![a-z\d]) $/g, '')

/** Accessories: 附琴弓, 附 50mm 镜头, ケース付き. */
const extras = new RegExp(`(?<!\\S)(?:[附带含][ -~]*\\S+|\\S+付き?)(?!\\S)|${parts.replaceAll(' ', '|')}`, 'g')

function createTextReader(ignored = /^$/) {
  const texts = new WeakMap<Named, string>()
  return (item: Named) => {
    const { product, colour = [], size, condition } = item
    const name = () => `${product.nameZh} ${product.name}`.replace(ignored, ' ')
    const text = texts.get(item) ?? separateWords([name(), ...colour.slice(1), size && `${size}码`, condition?.nameZh].join(' '))
    texts.set(item, text)
    return text
  }
}
/** All that an item's name says, except for its seller's remarks. */
export const textOf = createTextReader()
/** The same without accessories. */
export const titleOf = createTextReader(extras)

export const texts = products.map(textOf).join('|')
export const titles = products.map(titleOf).join('|')
