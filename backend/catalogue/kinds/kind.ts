import type { Ground } from '../../pictures/grounds.ts'
import type { Wording } from '../generators/wording.ts'

/** A product, as shops know it. */
export interface Product {
  name: string
  nameZh: string
  /** What the product usually costs, in yen. */
  price: number
  /** What its photos show: the name of a file in `pictures/things/`, or else the code of an emoji. */
  thing: string
  /** What one piece weighs, in grams. */
  grams: number
  /** Whether the product comes only in the colours that its photos show, also where others come in many. */
  hasOwnColours: boolean
}

export interface Kind {
  name: string
  nameZh: string
  products: Product[]
  department: Department
}

export interface Department {
  name: string
  nameZh: string
  picture: string
  siteIds: string[]
  /** The grounds on which the department's goods are photographed, beside the one that all lists show. */
  grounds: Ground[]
  /** What sellers of this department add to the names of their goods, beside the words that all sellers use. */
  keywords?: Wording[]
  /** Whether each goods comes in many colours, and in several sizes if it has any. */
  colours?: boolean
  sizes?: readonly string[]
  kinds: Kind[]
}

type KindText = [name: string, nameZh: string, items: string]

/**
 * A department of the marketplace, from short texts. Each line of a kind is one item:
 * its Japanese name, its Chinese name, its usual price, the thing that its photos show, and its weight. `own colours` may follow.
 */
export function department(about: Omit<Department, 'kinds'>, kinds: KindText[]): Department {
  const made: Department = { ...about, kinds: [] }
  for (const [name, nameZh, lines] of kinds) {
    const products = lines
      .trim()
      .split('\n')
      .map((line): Product => {
        const [itemName = '', itemNameZh = '', price, thing = '', grams, colours] = line.split('|').map((part) => part.trim())
        return {
          name: itemName,
          nameZh: itemNameZh,
          price: Number(price),
          thing,
          grams: Number(grams),
          hasOwnColours: colours === 'own colours',
        }
      })
    made.kinds.push({ name, nameZh, products, department: made })
  }
  return made
}
