import type { Goods } from '../goods.ts'
import { sum } from '../lists.ts'
import { isMeant, type Named, products, roles, type Term, understand } from './thesaurus.ts'

/** Returns functions that check and rate items for a search. */
function reading(words: string) {
  const terms = understand(words)
  const first = roles.find((role) => terms.some((term) => term.role === role))
  const leads = terms.filter(({ role }) => role === first && role !== 'remark')
  const fits = (item: Named, term: Term) =>
    Number(isMeant(item, term.exact)) + Number(leads.includes(term) && isMeant(item, term.meaning))
  // A search for several things finds products that are all of them, as in 相机 杂志. If there are none, it finds the kind of
  // the last one, as in 帽子 围巾 手套.
  const last = first === 'thing' || first === 'hint' ? leads.at(-1) : undefined
  const whole = products.filter((product) => leads.length > 1 && leads.every((term) => fits(product, term)))
  const asked = whole.length ? whole : products.filter((product) => last && isMeant(product, last.meaning))
  const kinds = last && new Set(asked.map(({ kind }) => kind))
  // A search for a maker finds similar items only if none of the maker's own are on sale.
  const isOnSale = first === 'subject' && products.some((product) => leads.some(({ exact }) => isMeant(product, exact)))
  return {
    terms,
    isWanted: (item: Named) =>
      !leads.length ||
      ((!kinds || kinds.has(item.kind)) && leads.some((term) => (isOnSale ? isMeant(item, term.exact) : fits(item, term)))),
    /** Words with an earlier role count more. */
    score: (item: Named) =>
      sum(terms.map((term) => fits(item, term) * 4 ** -roles.indexOf(term.role))) +
      Number([item.name, item.nameZh].includes(words)),
  }
}

export const isAbout = (goods: Goods, words: string) => understand(words).every(({ exact }) => isMeant(goods, exact))

/** The items that fit a search, in groups. The first group fits best. */
export function bestMatches(all: Goods[], words: string) {
  const { isWanted, score } = reading(words)
  const groups = new Map<number, Goods[]>()
  for (const goods of all.filter(isWanted)) {
    const group = score(goods)
    groups.set(group, groups.get(group) ?? [])
    groups.get(group)?.push(goods)
  }
  return [...groups].sort(([a], [b]) => b - a).map(([, goods]) => goods)
}

/** Whether a search has a word that fits none of the found items, such as a story or maker. The items are then only similar. */
export function lacks(found: Goods[], words: string) {
  const { terms, isWanted } = reading(words)
  const wanted = found.filter(isWanted)
  return terms.some(({ role, exact }) => role !== 'remark' && !wanted.some((goods) => isMeant(goods, exact)))
}
