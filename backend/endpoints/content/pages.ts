import { cardPages } from '../../../src/api/content/cardPages.ts'
import type { pageGetCardPageList, pageIndex } from '../../../src/api/content/pages.ts'
import { findEntry } from '../../catalogue/lists.ts'
import { type Endpoints, type FieldsOf, parseFields, refuse } from '../../endpoint.ts'
import type { Shopper } from '../../market.ts'
import type { CardData, MakePage } from '../../pages/parts/page.ts'
import { sitePages } from '../../pages/parts/sitePage.ts'

const files = import.meta.glob<MakePage>('/backend/pages/*.ts', { import: 'default', eager: true })
const pageSize = 10

/** The file name of a page: in `cardPages` if the app opens the page by itself, else the page's id. */
const pageName = (id: string) => Object.entries(cardPages).find(([, pageId]) => pageId === id)?.[0] ?? id

function pageOf(id = '', visitor?: Shopper) {
  const make = files[`/backend/pages/${pageName(id)}.ts`] ?? findEntry(sitePages, id) ?? refuse(404, '页面不存在或已下线')
  const { title, conf, cards, tabs = {} } = make(visitor)
  return { info: { page_id: id, title, conf }, cards: withCardIds(id, cards), tabs }
}

const withCardIds = (page_id: string, cards: CardData[]) =>
  cards.map((card, index) => ({ page_card_id: `${page_id}-${index + 1}`, ...card, page_id }))

/** `ext_info` names the tab, `paging` the last card that the app has. */
function cardsOf({ page_id, ext_info, paging }: FieldsOf<typeof pageGetCardPageList>, visitor?: Shopper) {
  const { info, cards, tabs } = pageOf(page_id, visitor)
  const { page_id: place = '' } = parseFields(ext_info)
  const tab = findEntry(tabs, place)
  const all = tab ? withCardIds(place, tab) : cards
  if (!paging) return { page_info: info, card_list: all, has_more: false }
  const last = parseFields(paging).page_card_id
  const from = last ? all.findIndex((card) => card.page_card_id === last) + 1 : 0
  return { page_info: info, card_list: all.slice(from, from + pageSize), has_more: from + pageSize < all.length }
}

export const page: Endpoints = {
  '/Page/index': (fields: FieldsOf<typeof pageIndex>, { visitor }) =>
    cardsOf({ ...fields, page_id: 'home', paging: undefined }, visitor),
  '/Page/getCardPageList': (fields: FieldsOf<typeof pageGetCardPageList>, { visitor }) => cardsOf(fields, visitor),
}
