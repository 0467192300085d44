import { parseTable } from '../lists.ts'

const allFacts = [
  /** Only sold new: food, cosmetics and sealed boxes. */
  'unused',
  /** Only sold second-hand, since it is no longer made or comes from a collection. */
  'old',
  /** Can be switched on, and mostly contains a battery. */
  'powered',
  /** A watch whose battery has to be changed. */
  'quartz',
  'breakable',
  'food',
  'cosmetic',
  /** A book or a disc, which has a shipping method of its own. */
  'media',
  /** Experts can tell whether it is genuine. */
  'verifiable',
  /** Has the sizes of tops, trousers, shoes or women's shoes. */
  'top',
  'bottom',
  'shoe',
  'pump',
  /** Comes in many colours. */
  'dyed',
  /** Can be looked at, but not bought, since the embargo names it. */
  'forbidden',
  /** Too large for ordinary parcels, so that it travels alone by a shipping method of its own. */
  'large',
] as const
export type Fact = (typeof allFacts)[number]

const letterSizes = ['S', 'M', 'L', 'XL']
const sizes: Partial<Record<Fact, string[]>> = {
  top: letterSizes,
  bottom: letterSizes,
  shoe: ['24.5cm', '25.5cm', '26.5cm', '27.5cm', '28.5cm'],
  pump: ['22.5cm', '23cm', '23.5cm', '24cm', '24.5cm'],
}

export interface Product {
  name: string
  nameZh: string
  /** The usual price when new, in yen. */
  price: number
  /** The thing on its photos: the name of a file in `pictures/things/`, or the code of an emoji. */
  thing: string
  grams: number
  facts: Set<Fact>
  sizes: string[]
}

interface KindIn<Text extends string> {
  name: string
  nameZh: KindName<Text>
  products: Product[]
  department: DepartmentIn<Text>
}

interface DepartmentIn<Text extends string> {
  name: string
  nameZh: DepartmentName<Text>
  kinds: KindIn<Text>[]
}

/** The second name in a line. */
type NameIn<Line> = Line extends `${string} | ${infer Rest}` ? (Rest extends `${infer Name} | ${string}` ? Name : Rest) : never
type DepartmentName<Text> = Text extends `\n  ${infer Line}\n${string}` ? NameIn<Line> : never
type KindName<Text> = Text extends `${string}\n  # ${infer Line}\n${infer Rest}` ? NameIn<Line> | KindName<`\n${Rest}`> : never

/** Adds facts to those of the department or kind. A minus removes one: `-dyed`. */
function withFacts(facts: Fact[], words = '') {
  const added = words.split(' ').filter(Boolean)
  const unknown = added.find((word) => !allFacts.includes(word.replace('-', '') as Fact))
  if (unknown) throw new Error(`Products can't be called ${unknown}, since that is no fact`)
  return [...facts, ...(added as Fact[])].filter((fact) => !fact.startsWith('-') && !added.includes(`-${fact}`))
}

/**
 * Reads a department of the marketplace. Its first line names it in Japanese and Chinese, a line with `#` begins a kind, and
 * every other line is a product: its names, its usual price, the thing that its photos show, and its weight. Any line may end
 * with facts. The compiler reads the Chinese names of the department and its kinds, too.
 */
export function department<const Text extends string>(text: Text): DepartmentIn<Text> {
  const [[name = '', nameZh = '', common] = [], ...lines] = parseTable(text)
  const ofAll = withFacts([], common)
  const newDepartment: DepartmentIn<Text> = { name, nameZh: nameZh as DepartmentName<Text>, kinds: [] }
  let ofKind = ofAll
  for (const [first = '', second = '', ...rest] of lines) {
    if (first.startsWith('#')) {
      ofKind = withFacts(ofAll, rest[0])
      newDepartment.kinds.push({
        name: first.slice(2),
        nameZh: second as KindName<Text>,
        products: [],
        department: newDepartment,
      })
      continue
    }
    const [price, thing = '', grams, ownFacts] = rest
    const facts = withFacts(ofKind, ownFacts)
    newDepartment.kinds.at(-1)?.products.push({
      name: first,
      nameZh: second,
      price: Number(price),
      thing,
      grams: Number(grams),
      facts: new Set(facts),
      sizes: facts.flatMap((fact) => sizes[fact] ?? []),
    })
  }
  return newDepartment
}
