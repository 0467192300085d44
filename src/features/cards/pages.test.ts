import { beforeEach, expect, test } from 'vitest'
import { pageGetCardPageList } from '~/api/pages'
import { searchGoods } from '~backend/catalogue/search'
import type { MakePage } from '~backend/pages/parts/page'
import { useStandInBackEnd } from '~backend/testing'
import { parseCardList } from './registry'

const pages = import.meta.glob<MakePage>('~backend/pages/*.ts', { import: 'default', eager: true })
/** One that is broken, and one that only a later version of the app knows. */
const unreadable: Record<string, number> = { every: 2 }

beforeEach(useStandInBackEnd)

test.each(Object.keys(pages).map((path) => path.replace(/.*\/(.*)\.ts/, '$1')))(
  'the app can read every card of the page %s',
  async (page_id) => {
    const { card_list, page_info } = await pageGetCardPageList({ page_id })
    expect(page_info.page_id).toBe(page_id)
    expect(await parseCardList(card_list)).toHaveLength(card_list.length - (unreadable[page_id] ?? 0))
  },
)

test('whatever the pages send shoppers to look for can be found', () => {
  const links = JSON.stringify(Object.values(pages).map((make) => make())).matchAll(/keywords?=([^"&]+)/g)
  const words = new Set([...links].map(([, word = '']) => decodeURIComponent(word)))
  expect(words.size).toBeGreaterThan(20)
  expect([...words].filter((word) => !searchGoods({ words: word }).length)).toEqual([])
})
