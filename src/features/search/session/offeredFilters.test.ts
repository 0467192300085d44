import { beforeEach, expect, test } from 'vitest'
import { aiSearchShowFilters } from '~/api/search/quickFilters'
import { searchGetFilters } from '~/api/search/siteFilters'
import { sites } from '~backend/catalogue/sites'
import { search } from '~backend/people/search'
import { startMockBackEnd } from '~backend/testing'
import { productKindsOf } from './productKinds'

beforeEach(() => void startMockBackEnd())

test.each(sites.map(({ id, cnName }) => [cnName, id]))(
  'each filter of %s excludes some items and finds others',
  async (_, siteId) => {
    const countWith = (filter: Record<string, string>) => {
      const params = Object.fromEntries(Object.entries(filter).map(([name, value]) => [`filter[${name}]`, value]))
      return search({ words: '', siteIds: [siteId], params }).goods.length
    }
    const { fields } = await searchGetFilters(siteId)
    // Leaves out two filters that may not narrow anything: all goods are on sale anyway, and the top category only leads to
    // smaller ones.
    const choices = fields.filter(({ name }) => !['selling_status', 'category'].includes(name))
    const offered = [
      ...(await aiSearchShowFilters({ site_id: siteId })).map(({ filters }) => filters),
      ...choices.flatMap(({ name, type, options }) =>
        (type === 'switch' ? ['1'] : options.map(({ value }) => value)).map((value) => ({ [name]: value })),
      ),
    ]
    const all = countWith({})
    const useless = offered.filter((filter) => [0, all].includes(countWith(filter)))
    expect(useless).toEqual([])

    const kinds = productKindsOf(siteId).map(({ value }) => countWith({ search_type: value }))
    expect(new Set(kinds).size).toBe(kinds.length)
  },
)
