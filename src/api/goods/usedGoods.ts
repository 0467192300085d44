import { defaultsUnlessSent, jsonToFlag, jsonToInt, jsonToString, record } from '../client/read'
import { get } from '../client/request'
import { searchResultList } from '../search/goods'

const usedGoodsPage = defaultsUnlessSent(
  record({
    list: searchResultList,
    /** The lowest price of all these goods, in yen. */
    price_jp: jsonToString,
    total: jsonToInt,
    /** 1 where there is another page. */
    next_page: jsonToFlag,
  }),
)

/** Second-hand goods like the one that a site has at this address. */
export const goodsGetUsedList = get<{ url: string; site_id: string; page: number }, ReturnType<typeof usedGoodsPage>>(
  '/Goods/getUsedList',
  usedGoodsPage,
)
