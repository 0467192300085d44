import { member } from '../client/read'
import { get } from '../client/request'
import { goodsList } from './goodsListItem'

type Asked = {
  source_id: string
  keyword: string
  sort: string
  /** The number of the page, counted from 1. */
  page: number
}

const search = get<Asked & { page_size: 10 }, ReturnType<typeof goodsList>>('/GoodsPool/search', member('list', goodsList))
/** The goods that editors have put together, a page at a time. An empty page ends them. */
export const goodsPoolSearch = (asked: Asked) => search({ ...asked, page_size: 10 })

export type { search }
