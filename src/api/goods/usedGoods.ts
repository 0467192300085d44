import { defaultsUnlessSent, jsonToFlag, jsonToInt, jsonToString, record } from '../client/read'
import { get } from '../client/request'
import { searchResultList } from '../search/goods'

const usedGoodsPage = defaultsUnlessSent(
  record({
    list: searchResultList,
    /** Lowest price of all these items, in yen. */
    price_jp: jsonToString,
    total: jsonToInt,
    next_page: jsonToFlag,
  }),
)

/** Second-hand items like the one at this URL. */
export const goodsGetUsedList = get<{ url: string; site_id: string; page: number }, ReturnType<typeof usedGoodsPage>>(
  '/Goods/getUsedList',
  usedGoodsPage,
)
