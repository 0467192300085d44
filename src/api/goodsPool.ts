import { goodsList } from './goodsListItem'
import { jsonToObject } from './read'
import { get } from './request'

interface Asked extends Record<string, unknown> {
  source_id: string
  keyword: string
  sort: string
  /** Counted from 1. */
  page: number
}

const search = get<Asked & { page_size: 10 }, ReturnType<typeof goodsList>>('/GoodsPool/search', (json) =>
  goodsList(jsonToObject(json)?.list),
)
/** The goods that editors have put together, a page at a time. An empty page ends them. */
export const goodsPoolSearch = (asked: Asked) => search({ ...asked, page_size: 10 })
