import { member } from '../client/read'
import { get } from '../client/request'
import { goodsList } from './goodsListItem'

type PoolParams = {
  source_id: string
  keyword: string
  sort: string
  /** Counted from 1. */
  page: number
}

const search = get<PoolParams & { page_size: 10 }, ReturnType<typeof goodsList>>('/GoodsPool/search', member('list', goodsList))
/** Items selected by editors. An empty page ends the list. */
export const goodsPoolSearch = (params: PoolParams) => search({ ...params, page_size: 10 })

export type { search }
