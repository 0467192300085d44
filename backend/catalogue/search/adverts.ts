import type { SearchResultItem } from '../../../src/api/search/goods.ts'
import type { JsonOf } from '../../endpoint.ts'
import { drawingUrl } from '../../pictures/urls.ts'

const adverts = [
  { page: 'tea', name: '一盏日本茶', words: ['茶', '抹茶', '铁壶'] },
  { page: 'newyear', name: '日本新年福袋', words: ['福袋', '日历'] },
]

/** The number of items before the advert, so that the shopper sees it only after scrolling. */
const goodsBefore = 5

export function withAdvert(found: JsonOf<SearchResultItem>[], searched: string) {
  const advert = adverts.find(({ words }) => words.some((word) => searched.includes(word)))
  if (!advert || found.length <= goodsBefore) return found
  const { page, name } = advert
  const record: JsonOf<SearchResultItem> = {
    id: `advert-${page}`,
    type: 'ad',
    pname: name,
    pimg: drawingUrl(`banner-${page}-tall`),
    action: `vo://mall/card?page_id=${page}`,
  }
  return found.toSpliced(goodsBefore, 0, record)
}
