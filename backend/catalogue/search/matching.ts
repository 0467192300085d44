import type { Goods } from '../goods.ts'
import { sum } from '../lists.ts'
import { isMeant, type Named, products, roles, type Term, understand } from './thesaurus.ts'

/** The terms that decide what a search finds, and the leading ones among them, which name the thing. */
function reading(words: string) {
  const terms = understand(words).filter(({ role }) => role !== 'remark')
  const first = roles.find((role) => terms.some((term) => term.role === role))
  return { terms, leads: terms.filter(({ role }) => role === first) }
}

const fits = (item: Goods, { exact, own }: Term) => isMeant(item, [...exact, own])

/** The items that are all that a search says. If it is a copied name, items with that name come first. */
export function matches(all: Goods[], words: string) {
  const { terms, leads } = reading(words)
  const isThing = (item: Goods) => !leads.length || leads.some(({ exact }) => isMeant(item, exact))
  const isForOthers = ({ nameZh }: Goods) => nameZh.includes('女款') && /男(?!.*女)|メンズ/.test(words)
  const isCalled = ({ name, nameZh }: Goods) => Number([name, nameZh].includes(words))
  return all
    .filter((item) => isThing(item) && !isForOthers(item) && terms.every((term) => fits(item, term)))
    .sort((a, b) => isCalled(b) - isCalled(a))
}

/** For a search without matches, similar items: things that it names, with as many of its words as possible. */
export function nearMatches(all: Goods[], words: string) {
  const { terms, leads } = reading(words)
  const isLike = (item: Named, { exact, similar }: Term) => isMeant(item, [...exact, ...similar])
  // If one of the things isn't on sale, the others don't help: 咖啡机 isn't coffee.
  if (leads.some((lead) => lead.role === 'thing' && !products.some((product) => isLike(product, lead)))) return []
  const things = all.filter((item) => leads.some((lead) => isLike(item, lead)))
  const score = (item: Goods) => sum(terms.map((term) => Number(fits(item, term)) + Number(isMeant(item, term.similar))))
  const best = Math.max(...things.map(score))
  return things.filter((item) => score(item) === best)
}
