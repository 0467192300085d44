import { recommendGetItemToItemGoods } from '~/api/goods'
import type { RecommendGoodsItem } from '~/api/goods/recommended'
import { PagedQuery } from '~/ui/list/paging/PagedQuery'

export const othersBought = (pid: string, pos?: 'order_detail') =>
  new PagedQuery<RecommendGoodsItem>(
    async (startPage = 0) => {
      const params = { pid, page: startPage, ...(pos && { pos }) }
      // The host names the page that it has sent, and the next one is counted from there.
      const { similar_products, has_more, page = startPage } = await recommendGetItemToItemGoods(params)
      return { items: similar_products, next: has_more ? page + 1 : undefined }
    },
    (goods) => goods.pid,
  )
