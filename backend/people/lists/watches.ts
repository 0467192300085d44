import type { RecordOf } from '../../../src/api/client/read.ts'
import type { watchedSearch, watchedSeller } from '../../../src/api/lists/subscriptions.ts'
import { siteIds } from '../../../src/api/sellers/siteIds.ts'
import { type Goods, goodsOfSeller } from '../../catalogue/goods.ts'
import { matchesFilters, readFilters } from '../../catalogue/search/filters.ts'
import { searchGoods } from '../../catalogue/search/search.ts'
import { findSeller, type Seller, sellersOf } from '../../catalogue/sellers.ts'
import { Refusal, refuse } from '../../endpoint.ts'

/** The subject of a subscription: a seller or a search. */
export interface Watch {
  /** The same for two subscriptions to the same goods. */
  key: string
  name: string
  siteId: string
  seller?: Seller
  /** The parameters of the app's request for the subscription, which are returned to it unchanged. */
  params: object
  /** The goods on sale that belong to the subscription, 100 at most. */
  present: () => Goods[]
  fits: (goods: Goods) => boolean
}

const maxChecked = 100

export function createSellerWatch(id: string, params: RecordOf<typeof watchedSeller>): Watch {
  const seller = findSeller(id) ?? refuse(1, '该店铺不存在或已关闭')
  return {
    key: `seller ${id}`,
    name: seller.nameZh,
    siteId: seller.siteId,
    seller,
    params: { get: params },
    present: () => goodsOfSeller(id).slice(0, maxChecked),
    fits: (goods) => goods.seller.id === id && (params.status || goods.stock > 0),
  }
}

export function createSearchWatch(siteId: string, search: RecordOf<typeof watchedSearch>): Watch {
  const { query, filter, sort } = search
  if (!query.trim() || !Number(siteId)) throw new Refusal(1, '请填写要订阅的搜索关键词')
  const passesFilters = matchesFilters(readFilters(filter))
  const findGoods = () => searchGoods({ words: query, siteIds: [siteId], sort, fits: passesFilters }).slice(0, maxChecked)
  return {
    key: `search ${siteId} ${query} ${JSON.stringify(filter)}`,
    name: query,
    siteId,
    params: { post: search },
    present: findGoods,
    fits: (goods) => goods.siteId === siteId && passesFilters(goods),
  }
}

export function pastWatches(): Watch[] {
  const search = { siteIds: [siteIds.mercari], query: '胶片相机', sort: '', filter: {}, original: false, translate: true }
  const [first, second] = [sellersOf(siteIds.mercari)[1], sellersOf(siteIds.yahooAuctions)[1]].map((seller) => seller?.id ?? '')
  const shop = (seller_id = '') => createSellerWatch(seller_id, { status: false, seller_id })
  return [createSearchWatch(siteIds.mercari, search), shop(first), shop(second)]
}
